// Not built yet.
import { keepSection } from '../../../platform/keepSection.ts';

export const { loadData, saveData } = keepSection();

export function updateRuntimes(): void {}
export function checkAndUpdatePayerStatus(): void {}

export function getUpdatedTrackGenus(source: string): string {
  return source;
}
