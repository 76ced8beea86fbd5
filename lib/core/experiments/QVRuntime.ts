import { isMap, parseJson } from '../../../platform/record.ts';
import { above } from '../above.ts';
import * as Config from '../Config.ts';
import * as RemoteFiles from '../downloads/RemoteFiles.ts';
import * as Log from '../Log.ts';
import * as QVUpdateInfra from '../QVUpdateInfra.ts';
import * as Settings from '../Settings.ts';
import * as steps from '../steps.ts';
import * as Util from '../Util/index.ts';

/*
 * Short texts by name, with which the servers tune features without a new build. There are no defaults here: whoever
 * asks for a value knows what holds without it.
 */

const FILE = 'QVRuntime.json';
/** In seconds; older values are fetched again. */
const FRESH = 60;

const values = new Map<string, string>();
/** What the game had of them is loaded: from now on, none at all would be a fault. */
let isLoaded = false;
let hasValuesByPlatform = false;
/** Newer values are on their way, as far as there is a network. */
export let shouldFetchAgain = false;
/** Whether the servers have ever told values. */
export let localDataAvailable = false;

export function init({ shouldEnableClientLevelRuntimes }: { shouldEnableClientLevelRuntimes: boolean }): void {
  hasValuesByPlatform = shouldEnableClientLevelRuntimes;
  load();
}

/** Takes up the values that the game had last, and fetches newer ones unless they have only just come. */
export function load(): void {
  const copy = RemoteFiles.copyOf(FILE);
  const isRead = take(copy.readFile());
  const age = Util.getCurrentTimestampMs() - (copy.getLastModified()?.getTime() ?? 0);
  isLoaded = true;
  localDataAvailable ||= isRead;
  shouldFetchAgain ||= !isRead || Math.abs(age) >= FRESH * 1000;
  if (shouldFetchAgain) fetchFromServer();
}

export function fetchFromServer(): void {
  const platform = hasValuesByPlatform ? `/${Util.getPlatformID()}` : '';
  const path = `${Settings.get().environment}/runtimes/${Config.flutterGameShortName}${platform}/current/config.json`;
  RemoteFiles.fetchFile(path, storeDownloadedFile).then(QVUpdateInfra.afterRuntimeDownload);
}

function storeDownloadedFile(json: string): void {
  const isRead = take(json);
  if (!isRead) Log.e('runtime: the values from the server are damaged');
  localDataAvailable = true;
  shouldFetchAgain = false;
  steps.run(() => isRead && RemoteFiles.copyOf(FILE).writeFile(json), Util.checkAndCallVexoInit, above.updateRuntimes);
}

/** Adds "name,value;name,value" to what is known. Tells whether the file could be read. */
function take(json: string): boolean {
  const file = parseJson(json);
  if (!isMap(file) || typeof file.r !== 'string') return false;
  for (const entry of file.r.split(';')) {
    const [name = '', value, ...rest] = entry.split(',');
    if (value !== undefined && rest.length === 0) values.set(name, value);
  }
  return true;
}

/** A value by its name, as the servers have set it. */
export function getRawRuntime(name: string): string | undefined {
  // Experiments are applied before there can be any.
  if (values.size === 0) (isLoaded ? Log.e : Log.d)('runtime: runtimeMap is null');
  return values.get(name);
}

/** The parts of a value that stand between its colons; none as long as the servers haven't set it. */
export function getFields(name: string): string[] {
  return getRawRuntime(name)?.split(':') ?? [];
}
