import { signal } from '@preact/signals';
import * as QVDownloadManager from '../../../core/downloads/QVDownloadManager.ts';
import * as QVThemes from '../../../game/QVThemes.ts';
import { getCountryCodesForStamps, getSetNames, isActiveSet } from './album.ts';

/* The stamps' pictures: each has one in colour, and a silhouette until it is won. */

/** The countries whose pictures the app holds; the others come when the player gets near them. */
const packaged = ['IT', 'US', 'BS', 'DE', 'JP', 'TR'];
/** How many of the sets to come are fetched after the one that the player is at. */
const AHEAD = 2;

/** Flipped when there are new ones on the device. */
const hasNewPictures = signal(false);

export function showNewPictures(): void {
  hasNewPictures.value = !hasNewPictures.peek();
}

/** The address of a stamp's picture; nothing until it has come. */
export function getStampPath(countryCode: string, kind: 'active' | 'silhouette'): string | undefined {
  hasNewPictures.value;
  const file = `${countryCode}_1_${kind}.png` as const;
  if (packaged.includes(countryCode)) return QVThemes.url(`stamps/${file}`);
  const picture = QVDownloadManager.getPicture(file);
  // It has gone from the device.
  if (!picture && QVDownloadManager.isFileDownloaded(file)) QVDownloadManager.setDownloadsMapUndefinedForFile(file, '');
  return picture;
}

/** Whether the picture is missing, and the player will soon see it. */
export function versionCheck(fileName: string, version: number): boolean {
  if (!QVDownloadManager.versionCheck(fileName, version)) return false;
  const [countryCode = ''] = fileName.split('_');
  const sets = getSetNames();
  const latest = sets.findLastIndex(isActiveSet);
  const wanted = latest === -1 ? sets : sets.slice(0, latest + 1 + AHEAD);
  return wanted.some((name) => getCountryCodesForStamps(name).includes(countryCode));
}
