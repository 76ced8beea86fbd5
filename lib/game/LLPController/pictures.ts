import * as QVDownloadManager from '../../core/downloads/QVDownloadManager.ts';
import { data, PACKAGED_COUNTRIES } from '../model/LLPCountryData.ts';
import * as QVThemes from '../QVThemes.ts';
import { getCurrentLevel, getCurrentLevelCountry } from './countries.ts';

/** How many levels ahead a country's background is fetched. */
const LOOK_AHEAD = 200;

/** The address of a country's background; one for all until its own has come. */
function getBGImageAsset(country: number): string {
  const { number = 1, code = '' } = data[country - 1] ?? {};
  if (number <= PACKAGED_COUNTRIES && code) return QVThemes.url(`llp/bgs/${number}_${code}.webp`);
  return QVDownloadManager.getPicture(`${number}_${code}.webp`) ?? QVThemes.url('home_bg.webp');
}

export function getCurrentCountryBGAsset(): string {
  return getBGImageAsset(getCurrentLevelCountry());
}

/** Fetches the current country's background, where the device lacks it. On a slow network, others would hold it up. */
export function fetchMissingBG(): void {
  const { number = 1, code = '' } = data[getCurrentLevelCountry() - 1] ?? {};
  const name = `${number}_${code}.webp`;
  if (number <= PACKAGED_COUNTRIES || QVDownloadManager.isFileDownloaded(name)) return;
  QVDownloadManager.checkAndDownloadFiles(name);
}

/** The address of a country's flag; a plain one until its own has come. */
function getFlagImageAsset(country: number): string {
  const { number = 1, code = '' } = data[country - 1] ?? {};
  if (number <= PACKAGED_COUNTRIES && code) return QVThemes.url(`llp/flags/${code}.png`);
  return QVDownloadManager.getPicture(`${code}.png`) ?? QVThemes.url('default_flag.png');
}

export function getCurrentCountryFlagAsset(): string {
  return getFlagImageAsset(getCurrentLevelCountry());
}

/** Background and flag of so many countries that come next. */
export function getNextCountryAssets(countries: number): string[] {
  const next = Array.from({ length: countries }, (_, i) => getCurrentLevelCountry() + 1 + i);
  return next.flatMap((country) => [getBGImageAsset(country), getFlagImageAsset(country)]);
}

/** Backgrounds are named after their country's number, and fetched when the player gets near. */
export function isCountryBGReadyToDownload(fileName: string, version: number): boolean {
  if (!QVDownloadManager.versionCheck(fileName, version)) return false;
  const country = data[Number.parseInt(fileName, 10) - 1];
  const before = country ? country.lastLevel - country.levels : 0;
  return before > 0 && before - getCurrentLevel() <= LOOK_AHEAD;
}
