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
/** When the player came into other experiments, as the servers count time: known here, and announced by them. */
export const lastUserExpUpdateAt = 0 as number;
export const serverUserExpTSToUpdate = signal(0);

export async function init(_config: ExperimentConfig): Promise<void> {}
export function syncGameExperiments(_isForced: boolean): void {}
export function fetchUserExp(): void {}

/** 0 for a player who isn't in the experiment. */
export function getChosenVariant(_name: string): number {
  return 0;
}

export function doesExpExist(_name: string): boolean {
  return false;
}

/** Gives the player another variant of the experiment "content", until the game ends. */
export function assignExperiment(_variant: string): void {}
