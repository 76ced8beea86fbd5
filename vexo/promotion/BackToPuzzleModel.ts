import * as QuestRuntimes from '../config/QuestRuntimes.ts';
import * as ExperimentController from '../controllers/ExperimentController.ts';
import * as Quests from '../quests/Quests/index.ts';
import { state } from '../state.ts';
import * as VexoUtils from '../VexoUtils/index.ts';

/* The quest centre can have a button that leads back into the game, and then its coins can lead to the store. */

export function shouldShowBackToPuzzleButton(): boolean {
  return ExperimentController.getChosenVariant('vexoBackToPuzzle') !== 0;
}

export function shouldCoinWalletBeTappable(): boolean {
  return shouldShowBackToPuzzleButton() && VexoUtils.safeInt(QuestRuntimes.getRuntime('cwt')) === 1;
}

export function redirectToGame(): void {
  const callback = state.init.featureCallbacks.get('backToPuzzle')?.get('redirectToGame');
  if (!callback) return;
  Quests.trackQuest('Xpromo', 'close', 'back_to_puzzle', '');
  VexoUtils.makeNativeCall(callback);
  if (callback.exit) Quests.handleQuestCenterExit();
}
