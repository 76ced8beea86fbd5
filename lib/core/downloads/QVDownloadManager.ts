import { readAsset } from '../../../platform/assets.ts';
import { wait } from '../../../platform/clock.ts';
import * as files from '../../../platform/files.ts';
import { LateFeature } from '../../../platform/LateFeature.ts';
import { int, layout, mapOf, may, must, parseJson } from '../../../platform/record.ts';
import * as Config from '../Config.ts';
import * as Log from '../Log.ts';
import { StringStorage } from '../storage/StringStorage.ts';
import * as Analytics from '../tracking/Analytics.ts';
import * as Track from '../tracking/Track/index.ts';
import * as Util from '../Util/index.ts';

/* The files of the app that can be renewed without a new app, and those that it wasn't packaged with. */

export interface DownloadConfig {
  /** The version of each file that the app is packaged with. */
  filesToCheck: Record<string, number>;
  /** The functions that the table may name, to be run when a file has come. */
  validSuccessCallBackFunctions: Record<string, () => unknown>;
  /** The same, to decide whether a file is to be fetched in this version. */
  downloadCheckMethods: Record<string, (fileName: string, version: number) => boolean>;
  localFilePath: string;
  /** Ends with a slash. */
  miscWebUrl: string;
}

/** When a file came, in unix seconds, and in which version. */
const download = layout({ time: must('t', int), version: must('v', int) });
const record = layout({ downloads: may('downloads', mapOf(download)) });

let config: DownloadConfig | undefined;
export let miscWebUrl = '';
let { downloads } = record.empty();

export function init(given: DownloadConfig): void {
  config = given;
  miscWebUrl = given.miscWebUrl;
  load();
}

/** Comes when there is something to fetch, which is never before the first puzzle. */
const fetching = new LateFeature(() => import('./fetching.ts'));
const fetchWhatIsDue = fetching.does('checkAndDownloadFiles');

/** Fetches what is out of date or missing; or of that only the file for which a player waits. */
export async function checkAndDownloadFiles(only?: string): Promise<void> {
  if (config && Util.isOnline()) await fetchWhatIsDue(config, only);
}

/** Fetches one file. Answers whether there is a new one on the device. */
export const downloadFile = fetching.does('downloadFile');
export const loadFetching = fetching.load;

/** It has come. */
export function noteDownload(name: string, version: number): void {
  downloads[name] = { time: Util.getCurrentTimestamp(), version };
  save();
}

const recordFile = () => new StringStorage(`downloads_${Config.gid}.json`);

function load(): void {
  try {
    ({ downloads } = record.read(parseJson(recordFile().readFile()) ?? {}));
  } catch (error) {
    // All of it is fetched anew.
    Analytics.logException(error);
  }
  for (const name of Object.keys(downloads)) {
    if (!getFileInfo(name).exists) setDownloadsMapUndefinedForFile(name, 'app_launch');
  }
}

function save(): void {
  const json = JSON.stringify(record.write({ downloads }));
  const fail = (error: unknown) => Log.e(`Download-Manager: Exception when writing file.${error}`);
  recordFile().writeFile(json).catch(fail);
}

/** Whether the device lacks this version of the file. */
export function versionCheck(name: string, version: number): boolean {
  return versionOf(name) < version;
}

export function isFileDownloaded(name: string): boolean {
  return Object.hasOwn(downloads, name);
}

/** -1 when there is none. */
function versionOf(name: string): number {
  return downloads[name]?.version ?? -1;
}

export function getFileInfo(name: string) {
  const filePath = `/${Config.gid}/${name}`;
  return { filePath, exists: files.large.get(filePath) !== undefined };
}

/** What players have looked for in vain, numbered: the latest is fetched before all else. */
export const missed = new Map<string, number>();

/** The address of a picture that was downloaded. */
export function getPicture(name: string): string | undefined {
  const picture = isFileDownloaded(name) ? Util.getLocalImage(getFileInfo(name).filePath) : undefined;
  if (!picture && !missed.has(name)) missed.set(name, missed.size + 1);
  return picture;
}

/** Whether the app was packaged with the newest version of the file that there is on the device. */
export function shouldUseLocalVersionOfFile(name: string) {
  const packaged = config?.filesToCheck[name] ?? -1;
  return { useLocalVersionOfFile: versionOf(name) <= packaged, version: Math.max(versionOf(name), packaged) };
}

/**
 * Hands over the text of a file: the newest one on the device. A receiver that can't use it throws, and gets the
 * packaged one instead, which is given by its path or as it is. In a browser, a path may lead to nothing; then the answer
 * is false.
 */
export async function loadData(
  name: string,
  receive: (text: string) => void,
  packaged: string | { text: string },
): Promise<boolean> {
  const { useLocalVersionOfFile, version } = shouldUseLocalVersionOfFile(name);
  if (!useLocalVersionOfFile) {
    const file = files.large.get(getFileInfo(name).filePath);
    if (await handOver(file?.text())) return true;
    setDownloadsMapUndefinedForFile(name, 'load_data');
  }
  return handOver(typeof packaged === 'string' ? readAsset(packaged) : packaged.text);

  /** Whether there was a text and it could be used. */
  async function handOver(reading: string | Promise<string | undefined> | undefined): Promise<boolean> {
    try {
      const text = await reading;
      if (text) receive(text);
      return Boolean(text);
    } catch (error) {
      Track.trackCounter(
        'debug',
        'file_read_error',
        name,
        `${useLocalVersionOfFile}`,
        `${version}`,
        Log.reasonOf(error),
      );
      return false;
    }
  }
}

/** The same, as often as it takes. */
export async function loadSurely(...file: Parameters<typeof loadData>): Promise<void> {
  while (!(await loadData(...file))) await wait(5000);
}

/** Forgets a download, so that it is fetched again. */
export function setDownloadsMapUndefinedForFile(name: string, reason: string): void {
  delete downloads[name];
  save();
  files.large.remove(getFileInfo(name).filePath);
  Track.trackCounter('debug', 'download', reason, name, 'file_missing');
}
