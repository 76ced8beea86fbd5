// Not built yet.
import type { Section } from '../../platform/record.ts';

/** The progress in the main puzzle, as JSON. */
export function getMPPData(): string {
  return '{}';
}

/** The bonus words of the meter's level, as JSON. */
export function getBonusWordLevelData(): string {
  return '[]';
}

export function handleGameSyncResponse(_action: string, _data: Section): void {}
export function handleSyncReqResponse(_action: string, _data: Section): void {}

/** Takes over a progress that another device has sent, as JSON. */
export function setMPPData(_json: string): void {}
