// Not built yet.
import { signal } from '@preact/signals';

export interface ExperimentConfig {
  workerURL: string;
  /** In seconds. */
  syncInterval: number;
  hardCodedExpFilePath: string;
}

/** The next answer about the player's experiments belongs to another account. */
export const restoreExpOnLogin = signal(false);

export async function init(_config: ExperimentConfig): Promise<void> {}
export function syncGameExperiments(_isForced: boolean): void {}
export function fetchUserExp(): void {}

/** 0 for a player who isn't in the experiment. */
export function getChosenVariant(_name: string): number {
  return 0;
}
