import { readAsset } from '../../../platform/assets.ts';
import * as files from '../../../platform/files.ts';
import {
  anything,
  bool,
  int,
  layout,
  listOf,
  mapOf,
  may,
  must,
  type Of,
  parseJson,
  text,
} from '../../../platform/record.ts';
import * as Config from '../Config.ts';
import * as ExperimentManager from '../experiments/ExperimentManager.ts';
import * as QVRuntime from '../experiments/QVRuntime.ts';
import * as Log from '../Log.ts';
import { StringStorage } from '../storage/StringStorage.ts';
import * as Analytics from '../tracking/Analytics.ts';
import * as Track from '../tracking/Track/index.ts';
import * as Util from '../Util/index.ts';
import * as DownloadManager from './DownloadManager.ts';

/*
 * The files of the app that can be renewed without a new app, and those that it wasn't packaged with. A table says
 * where the servers have them, what decides whether this player needs them, and which runtime value tells their
 * version.
 */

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

/** When a file came, in unix seconds, and in which version. */
const download = layout({ time: must('t', int), version: must('v', int) });
const record = layout({ downloads: may('downloads', mapOf(download)) });

/** More than this many at once would hold up what the game itself asks for. */
const MOST = 21;

let config: DownloadConfig | undefined;
export let miscWebUrl = '';
let table: Entry[] = [];
let { downloads } = record.empty();
/** What is on its way, or has come in this run: a file that can't be used isn't fetched again and again. */
const fetched = new Set<string>();

export async function init(given: DownloadConfig): Promise<void> {
  config = given;
  miscWebUrl = given.miscWebUrl;
  load();
  await loadData('downloader.json', readTable, given.localFilePath);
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

/** Fetches what is out of date or missing. */
export async function checkAndDownloadFiles(): Promise<void> {
  if (!config || !Util.isOnline()) return;
  const density = densityOf(await Util.getDeviceWidth());
  let started = 0;
  for (const entry of table) {
    const isNeeded = config.downloadCheckMethods[entry.check];
    const versionName = entry.runtime && QVRuntime.getRawRuntime(entry.runtime);
    if (!isNeeded || versionName === undefined) continue;
    const version = Util.safeInt(versionName);
    const folder = `${entry.server === 1 ? miscWebUrl : ''}${entry.path}${versionName && `v${versionName}/`}`;
    for (const name of namesOf(entry)) {
      if (started >= MOST && !entry.isUrgent) break;
      if (!isNeeded(name, version)) continue;
      started += 1;
      const url = `${folder}${entry.isScaled ? density : ''}${name}`;
      if (!fetched.has(url)) Track.trackCounter('debug', 'download', `${version}`, name, 'start');
      downloadFile(url, name, entry.type, version).then((isNew) => {
        if (isNew) config?.validSuccessCallBackFunctions[entry.callback]?.();
      });
    }
  }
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
  if (fetched.has(url)) return false;
  fetched.add(url);
  const folder = `${Config.gid}`;
  try {
    const isText = type === 'json' || type === 'txt';
    const isThere = await (isText
      ? DownloadManager.fetchText(url, name, folder, type)
      : DownloadManager.fetchImage(url, name, folder));
    if (!isThere) {
      fetched.delete(url);
      return false;
    }
    downloads[name] = { time: Util.getCurrentTimestamp(), version };
    save();
    Track.trackCounter('debug', 'download', `${version}`, name, 'success');
    return true;
  } catch (error) {
    Analytics.logException(error);
    return false;
  }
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

/** The address of a picture that was downloaded. */
export function getPicture(name: string): string | undefined {
  return isFileDownloaded(name) ? Util.getLocalImage(getFileInfo(name).filePath) : undefined;
}

/** Whether the app was packaged with the newest version of the file that there is on the device. */
export function shouldUseLocalVersionOfFile(name: string) {
  const packaged = config?.filesToCheck[name] ?? -1;
  return { useLocalVersionOfFile: versionOf(name) <= packaged, version: Math.max(versionOf(name), packaged) };
}

/**
 * Hands over the text of a file: the newest one on the device. A receiver that can't use it throws, and gets the
 * packaged one instead.
 */
export async function loadData(name: string, receive: (text: string) => void, assetPath: string): Promise<void> {
  const { useLocalVersionOfFile, version } = shouldUseLocalVersionOfFile(name);
  if (!useLocalVersionOfFile) {
    const file = files.large.get(getFileInfo(name).filePath);
    if (await handOver(file?.text())) return;
    setDownloadsMapUndefinedForFile(name, 'load_data');
  }
  await handOver(readAsset(assetPath));

  /** Whether there was a text and it could be used. */
  async function handOver(reading: Promise<string | undefined> | undefined): Promise<boolean> {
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

/** Forgets a download, so that it is fetched again. */
export function setDownloadsMapUndefinedForFile(name: string, reason: string): void {
  delete downloads[name];
  save();
  files.large.remove(getFileInfo(name).filePath);
  Track.trackCounter('debug', 'download', reason, name, 'file_missing');
}
