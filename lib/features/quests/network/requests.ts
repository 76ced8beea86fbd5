import type { Section } from '../../../../platform/record.ts';
import type { Action } from '../../../../vexo/controllers/QuestController.ts';
import * as Vexo from '../../../../vexo/Vexo.ts';
import { dayCounts } from '../../../../wire/questTypes.ts';
import * as Util from '../../../core/Util/index.ts';
import * as GameController from '../../../game/GameController/index.ts';
import * as VexoFeatures from '../VexoFeatures.ts';
import { getBaseParams, getProgressParams } from './params.ts';
import { onceStarted } from './start.ts';

/* What the game tells the quests while it runs. It tells at once, so that nothing is lost with a game that is killed. */

function tellQuests(action: Action, more: Section = {}): void {
  const params = { ...getBaseParams(Util.isOnlineFlutter()), ...getProgressParams(), ...more };
  Vexo.route({ controller: 'quests', action, ...params });
}

export function updateAllQuests(): void {
  tellQuests('updateAllQuests');
}

/**
 * Tells what the player has done for quests. That can be before the package runs: a purchase of yesterday is delivered
 * with the first screen.
 */
export function countActions(): void {
  onceStarted(() => {
    for (const questType of VexoFeatures.record.uncounted.splice(0)) tellQuests('incQuestProgress', { questType });
  });
}

/** Comes with each save of the game, so it asks for nothing that could ask for a save, and for no network. */
export function saveQuestProgress(): void {
  const isGameKept = GameController.saving;
  Vexo.route({ controller: 'quests', action: 'saveProgress', isGameKept, ...getBaseParams(Util.isOnline()) });
}

/** The app around the game has something to say to the package. */
export function handleNativeCall(json: string): void {
  Vexo.route(json);
}

export function shareDataBetweenGames(): void {
  Vexo.route({ controller: 'quests', action: 'shareDataBetweenGames' });
}

export function gettingSharedData(): void {
  Vexo.route({ controller: 'quests', action: 'gettingSharedData' });
}

/** A new day has begun. Until the quests hear that everything is counted from 0, they take no counts. */
export function resetDailyQuests(): void {
  for (const { today } of dayCounts) VexoFeatures.today[today] = 0;
  tellQuests('resetDailyQuestsComplete');
  VexoFeatures.showNewTag.value = true;
  GameController.saveData();
  tellQuests('updateDailyQuestsNotif');
}
