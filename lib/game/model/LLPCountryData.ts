import packaged from '../../../assets/configs/countriesInfo.json?raw';
import { after, wait } from '../../../platform/clock.ts';
import { int, layout, listOf, must, type Of, parseJson, text } from '../../../platform/record.ts';
import * as QVDownloadManager from '../../core/downloads/QVDownloadManager.ts';
import * as QVRuntime from '../../core/experiments/QVRuntime.ts';
import * as Log from '../../core/Log.ts';
import * as Util from '../../core/Util/index.ts';
import { above } from '../above.ts';
import * as GameController from '../GameController/index.ts';

const country = layout({
  /** From 1, in the order of the journey. */
  number: must('i', int),
  /** Part of its pictures' names. */
  code: must('cc', text),
  name: must('c', text),
  levels: must('pc', int),
  /** The country's last level. */
  lastLevel: must('co', int),
  colorTheme: must('bc', text),
});
const countries = listOf(country);

export type Country = Of<typeof country>;

/** The app holds the pictures of this many countries; the others come when the player gets near them. */
export const PACKAGED_COUNTRIES = 13;

export let data: readonly Country[] = [];
export let isDataLoaded = false;

/** The packaged ones come with the script: without them, puzzles have no background and countries no end. */
export async function loadCountryData(): Promise<void> {
  await QVDownloadManager.loadData('countriesInfo.json', markDataLoaded, { text: packaged });
}

export function markDataLoaded(json: string): void {
  const known = countries.read(parseJson(json));
  if (known.length === 0) throw new TypeError('no countries');
  data = known;
  checkAndDownloadCountryFlags();
  isDataLoaded = true;
  Util.checkAndCallVexoInit();
  above.handleCountries();
}

export function getTotalCountries(): number {
  return data.length;
}

/** Fetches the flags that the app was not packaged with, and all of them anew when there is a newer drawing. */
function checkAndDownloadCountryFlags(): void {
  const { puzzleData } = GameController;
  const wanted = QVRuntime.getRawRuntime('cofv');
  const version = Util.safeInt(wanted);
  if (puzzleData.lastDownloadedFlagVersion < version) puzzleData.totalAvailableFlags = PACKAGED_COUNTRIES;
  Log.d(`flagsdb: check and download country flags called:${puzzleData.totalAvailableFlags}`);

  const missing = data
    .slice(puzzleData.totalAvailableFlags)
    .map((country) => `${country.code}.png`)
    .filter((flag) => QVDownloadManager.versionCheck(flag, version));
  if (missing.length === 0) {
    puzzleData.lastDownloadedFlagVersion = Math.max(puzzleData.lastDownloadedFlagVersion, version);
  } else if (wanted === undefined) {
    after(10_000, checkAndDownloadCountryFlags);
  } else {
    downloadFlags(missing, version);
  }
  if (wanted === undefined || missing.length === 0) {
    puzzleData.totalAvailableFlags = Math.max(puzzleData.totalAvailableFlags, data.length);
  }
  GameController.saveData();
}

/** One at a time, and not while the game starts: no player is that far on the first day. */
async function downloadFlags(flags: string[], version: number): Promise<void> {
  await wait(10_000);
  for (const flag of flags) {
    Log.d(`flagsdb: downloading flag ${flag} ${version}`);
    const url = `${QVDownloadManager.miscWebUrl}countryInfo/flags/v${version}/${flag}`;
    await QVDownloadManager.downloadFile(url, flag, 'png', version);
  }
}
