// Not built yet.
import { keepSection } from '../../../platform/keepSection.ts';

interface Stamp {
  set: string;
  name: string;
  /** "H", "V" or "S". */
  orientation: string;
  fact: string;
}

export const { loadData, saveData } = keepSection();

export async function init(): Promise<void> {}
export function updateRuntimes(): void {}
export function countryComplete(): void {}
/** Takes the completed sets from the server's progress: their ids, joined by "-". */
export function fbLogin(_completedSets: string): void {}
export function openStampOverlay(_countryCode: string, _options: { cb?: () => void } = {}): void {}

export function versionCheck(_fileName: string, _version: number): boolean {
  return false;
}

export function isValidExperiment(): boolean {
  return false;
}

export function shouldShowStampCollectionFtue(): boolean {
  return false;
}

export function shouldShowDotNotif(): boolean {
  return false;
}

export function isStampPresentForCountryCode(_countryCode: string): boolean {
  return false;
}

export function getStampData(_countryCode: string): Stamp {
  return { set: '', name: '', orientation: 'H', fact: '' };
}

/** −1 for a set that isn't known. */
export function getSetIdForSetName(_setName: string): number {
  return -1;
}

export function isSetCompleteForCountryCode(_countryCode: string): boolean {
  return false;
}

export function isFirstSetCompleteRedirection(_countryCode: string): boolean {
  return false;
}

export function isEligibilityMetForRewardInfoAutoSurface(): boolean {
  return false;
}
