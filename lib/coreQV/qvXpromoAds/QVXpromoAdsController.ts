// Not built yet.
import type { Section } from '../../../platform/record.ts';

export function handleNativeCall(_message: Section): void {}

/** The tracker token under which another game's installs are counted. */
export function getAdjustTrackerForGameId(_gameId: number, _index: number): string {
  return '';
}
