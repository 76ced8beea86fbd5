// Not built yet.
import { keepSection } from '../../../platform/keepSection.ts';

export const { loadData, saveData } = keepSection();

export async function init(): Promise<void> {}
export function checkNewSeasonStart(): void {}
export function parseCompletedSeasonFrameData(_seasons: string): void {}
export function parseCurrentSeasonData(_season: string): void {}

export function frameAssetsDownloadCheck(_fileName: string, _version: number): boolean {
  return false;
}

export function getBestFrameCollectedImageNameForSeasonId(_seasonId: string): string {
  return '';
}

export function isNoFrameCollectedForSeasonId(_seasonId: string): boolean {
  return true;
}

/** The picture's address. */
export function getFrameImageProvider(_imageName: string): string {
  return '';
}
