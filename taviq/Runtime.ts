import { ask } from '../platform/ask.ts';
import { epoch } from '../platform/clock.ts';
import * as files from '../platform/files.ts';
import { loadLate } from '../platform/LateFeature.ts';
import { isMap, parseJson, type Section } from '../platform/record.ts';
import type { Settings } from '../wire/Settings.ts';
import * as Config from './Config.ts';
import * as Util from './Util.ts';

/* What the servers say about adverts, by name. The game plays with the last file that it has, and fetches a newer one. */

let runtimeMap: Section | undefined;
let tellOthers = () => {};
/** When something is known: on a first launch, the file is still on its way. */
export const isKnown = new Promise<void>((resolve) => {
  tellOthers = resolve;
});

export function getRawRuntime(name: string): unknown {
  return runtimeMap?.[name];
}

export function load({ environment, contentUrl }: Settings): void {
  const path = Config.pathOf(`${environment}-runtime.json`);
  const copy = files.readText(path);
  const isRead = take(copy);
  if (copy && !isRead) Util.sendTracking('ad_tracking', 'init_runtime', 'damaged', 'runtime_exception', '', '');
  const age = epoch() - (files.lastModified(path)?.getTime() ?? 0);
  /** In seconds; for developers, news come soon. */
  const fresh = environment === 'prod' ? 600 : 60;
  if (isRead && Math.abs(age) < fresh * 1000) return;
  const url = `${contentUrl}/qv_core_web/runtime/${Config.gid}/${environment}/runtime.json`;
  if (isRead) fetchFromServer(url, path);
  else loadLate(() => fetchFromServer(url, path));
}

/** Answers whether there was something to take over. */
async function fetchFromServer(url: string, path: string): Promise<boolean> {
  const json = await (await ask(url))?.text();
  const isNew = take(json);
  if (json && isNew) files.write(path, json);
  return isNew;
}

function take(json: string | undefined): boolean {
  const read = parseJson(json);
  if (!isMap(read)) return false;
  runtimeMap = read;
  tellOthers();
  return true;
}
