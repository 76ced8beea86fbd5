import { anything, bool, int, layout, listOf, may, must, type Of, parseJson, text } from '../../../platform/record.ts';
import * as Config from '../Config.ts';
import * as ExperimentManager from '../experiments/ExperimentManager.ts';
import * as QVRuntime from '../experiments/QVRuntime.ts';
import * as Log from '../Log.ts';
import * as Analytics from '../tracking/Analytics.ts';
import * as Track from '../tracking/Track/index.ts';
import * as Util from '../Util/index.ts';
import * as DownloadManager from './DownloadManager.ts';
import type { DownloadConfig } from './QVDownloadManager.ts';
import * as QVDownloadManager from './QVDownloadManager.ts';

/*
 * Fetches the files that can be renewed. A table says where the servers have them, what decides whether this player
 * needs them, and which runtime value tells their version.
 */

const tableEntry = layout({
  check: must('downloadCheck', text),
  path: must('basePath', text),
  /** The runtime value that tells the version. Without one, the files never change. */
  runtime: must('runtime', text),
  /** The player's variant of it, and the type, belong to the files' names. */
  experiment: must('experiment', text),
  /** Whether there is a folder for each density of screens. */
  isScaled: must('scaling', bool),
  type: must('fileType', text),
  /** 1 is the game's own; for others the path is a whole address. */
  server: must('baseServer', int),
  callback: must('successCallBack', text),
  names: must('fileNames', listOf(text)),
  isUrgent: may('skipDownloadLimit', bool),
});
type Entry = Of<typeof tableEntry>;

/** More than this many at once would hold up what the game itself asks for. */
const MOST = 21;

let table: Entry[] = [];
const underWay = new Set<string>();
/** What the servers haven't given in this run. */
const refused = new Set<string>();
/** What has come in this run: a file that can't be used, or kept, isn't fetched again and again. */
const spent = new Set<string>();

function readTable(json: string): void {
  table = listOf(anything)
    .read(parseJson(json))
    .flatMap((entry) => {
      try {
        return tableEntry.read(entry);
      } catch (error) {
        Log.e(`downloads: an entry can't be read: ${error}`);
        return [];
      }
    });
}

/** Fetches what is out of date or missing; or of that only one file. */
export async function checkAndDownloadFiles(config: DownloadConfig, only?: string): Promise<void> {
  if (table.length === 0) await QVDownloadManager.loadData('downloader.json', readTable, config.localFilePath);
  const density = densityOf(await Util.getDeviceWidth());
  const needed = table
    .flatMap((entry) => findNeeded(entry, config, density))
    .filter(({ name }) => !only || name === only);
  let started = underWay.size;
  for (const { entry, url, name, version } of needed.sort((a, b) => turnOf(a) - turnOf(b))) {
    if (!only && started >= MOST && !entry.isUrgent) continue;
    started += 1;
    Track.trackCounter('debug', 'download', `${version}`, name, 'start');
    downloadFile(url, name, entry.type, version).then((isNew) => {
      if (isNew) config.validSuccessCallBackFunctions[entry.callback]?.();
    });
  }
}

interface Needed {
  entry: Entry;
  url: string;
  name: string;
  version: number;
}

function findNeeded(entry: Entry, config: DownloadConfig, density: string): Needed[] {
  const isNeeded = config.downloadCheckMethods[entry.check];
  const versionName = entry.runtime && QVRuntime.getRawRuntime(entry.runtime);
  if (!isNeeded || versionName === undefined) return [];
  const version = Util.safeInt(versionName);
  const server = entry.server === 1 ? config.miscWebUrl : '';
  const folder = `${server}${entry.path}${versionName && `v${versionName}/`}${entry.isScaled ? density : ''}`;
  return namesOf(entry)
    .map((name) => ({ entry, url: folder + name, name, version }))
    .filter(({ url, name }) => !underWay.has(url) && !spent.has(url) && isNeeded(name, version));
}

/** What the servers have refused comes last: it would hold up the others each time. */
function turnOf({ url, name }: Needed): number {
  return refused.has(url) ? 1 : -(QVDownloadManager.missed.get(name) ?? 0);
}

function densityOf(width: number): string {
  if (!width || width >= 1440) return 'xxxhdpi/';
  if (width >= 1080) return 'xxhdpi/';
  return width >= 720 ? 'xhdpi/' : 'hdpi/';
}

function namesOf({ names, experiment, type }: Entry): string[] {
  if (!experiment) return names;
  if (!ExperimentManager.doesExpExist(experiment)) return [];
  return names.map((name) => `${name}${ExperimentManager.getChosenVariant(experiment)}.${type}`);
}

/** Fetches one file. Answers whether there is a new one on the device. */
export async function downloadFile(url: string, name: string, type: string, version: number): Promise<boolean> {
  if (underWay.has(url) || spent.has(url)) return false;
  underWay.add(url);
  const folder = `${Config.gid}`;
  try {
    const isText = type === 'json' || type === 'txt';
    const isThere = await (isText
      ? DownloadManager.fetchText(url, name, folder, type)
      : DownloadManager.fetchImage(url, name, folder));
    (isThere ? spent : refused).add(url);
    if (!isThere) return false;
    QVDownloadManager.noteDownload(name, version);
    Track.trackCounter('debug', 'download', `${version}`, name, 'success');
    return true;
  } catch (error) {
    spent.add(url);
    Analytics.logException(error);
    return false;
  } finally {
    underWay.delete(url);
  }
}
