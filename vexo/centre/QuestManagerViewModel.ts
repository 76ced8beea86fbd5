// Not built yet.

import type { QuestTypeParams } from '../records/QuestInitParams.ts';

/** The built-in look, where the game has it. */
export const gameConfig = undefined as { dqNormalButtonResource: string } | undefined;

/** Shows what has changed. */
export function uiRebuildHandler(): void {}
export async function loadAndFetchViewConfigs(): Promise<void> {}
export function loadQuestIcons(_params: QuestTypeParams): void {}
/** Has all that the quest centre needs ready before it opens. */
export async function preRunApp(): Promise<void> {}
/** The same, and opens it in place of the running application: in another app only. */
export async function callRunApp(): Promise<void> {}
/** The quest centre's view, for the game to show. */
export function getScaffoldView(): unknown {
  return null;
}
export function checkAndDeactivateAnimatedListTickers(): void {}
/** Whether the daily quest's description comes as a toast when the player taps it. */
export function toShowDescriptionAsToastMsg(_questType: string): boolean {
  return false;
}
