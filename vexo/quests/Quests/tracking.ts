import * as GameState from '../../client/GameState.ts';
import type { QuestViewData } from '../../records/QuestViewData.ts';
import { state } from '../../state.ts';
import * as VexoUtils from '../../VexoUtils/index.ts';

/** What happens with a quest: "complete", "claim", … `source` is the screen that it happens on. */
export function trackQuest(
  kingdom: string,
  questId: string,
  event: string,
  detail: string,
  source = 'quest_center',
): void {
  const { getTrackingPhylum, getTrackingClass } = GameState;
  VexoUtils.sendTracking(kingdom, getTrackingPhylum(), getTrackingClass(), source, questId, event, detail);
}

/** In which section a quest stands: daily quests, those of the game, installs, or installs with a friend. */
export function getTrackingString(questId: string, shown?: QuestViewData): string {
  const quest = state.currentQuests.get(questId);
  if (!quest) return '';
  if (quest.dailyQuest) return 'DQ';
  if (quest.questType !== 'installGame') return 'LQ';
  return shown?.socialQuest ? 'SQ' : 'IQ';
}

/** A quest can't be counted as the servers want it to be. */
export function trackProcessingFailure(what: string, detail: string): void {
  VexoUtils.sendTracking('debug', 'log', 'processingFailure', 'quest_center', 'qt_processing', what, detail);
}
