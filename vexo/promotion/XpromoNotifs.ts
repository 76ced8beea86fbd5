import { state } from '../state.ts';
import { callFeature } from '../VexoUtils/index.ts';
import { getXpromoNotifs } from './features.ts';

/*
 * The game may remind players of another game that they were sent to, and promise more coins for it. Here is kept which quest
 * that is.
 */

const tellGame = (name: string, message: object) =>
  callFeature('xpromoNotifs', name, { xpromoNotifParams: JSON.stringify(message) });

/** The quest that a notification has promised more coins for. */
export function getQuestForRedirection(): string {
  return getXpromoNotifs()?.questForRedirection ?? '';
}

/** It is paid: the promise holds once. */
export function resetXpromoNotifMultiplier(cashReward: number): void {
  const record = getXpromoNotifs();
  if (!record) return;
  record.questForRedirection = undefined;
  state.init.xpromoNotifMultiplier = 1;
  tellGame('rewardGrant', { cashReward });
}

/** The player is sent to another game: a notification is to bring them back. */
export function checkAndSetXpromoComeBackNotif(questId: string, gameId: number): void {
  tellGame('checkAndSetXpromoNotifs', { gameId: `${gameId}`, questId });
}
