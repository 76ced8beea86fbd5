// Not built yet.

import { signal } from '@preact/signals';
import { keepSection } from '../../../../../platform/keepSection.ts';
import type { Section } from '../../../../../platform/record.ts';

export interface SyncConfig {
  isProd: boolean;
  workerURL: string;
  /** In seconds. */
  syncInterval: number;
  isGuestUser(): boolean;
  completeGameData(data: Section): Section;
  requiredGameData(data: Section, now: number): Section;
  handleGameSyncResponse(action: string, data: Section): unknown;
  handleSyncReqResponse(action: string, data: Section): unknown;
  saveDataCall(): void;
}

export const { loadData, saveData } = keepSection();

export const gameSyncDoneForToday = signal(false);

export async function init(_config: SyncConfig): Promise<void> {}
export function syncToServer(_isForced: boolean): void {}

/** Whether a request isn't settled yet. */
export function isSyncInProgress(): boolean {
  return false;
}
