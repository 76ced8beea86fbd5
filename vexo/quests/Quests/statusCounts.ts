import { ACTIVE, CLAIMED, COMPLETE } from '../../records/QuestStatus.ts';
import { state } from '../../state.ts';
import * as VexoUtils from '../../VexoUtils/index.ts';
import { getSortedQuestList } from './availability.ts';
import { isConfigLoaded } from './configuration.ts';
import { updateInstallEligibleGames } from './otherGames.ts';

let isCounting = false;
let isOutdated = false;

/** Tells the game how many quests are to be done and to be claimed. */
export function updateQuestStatusCounts(): void {
  isOutdated = true;
  // Looking through the quests can complete some, and the game must hear the last count last.
  if (isCounting || !state.player || !isConfigLoaded()) return;
  isCounting = true;
  try {
    while (isOutdated) {
      isOutdated = false;
      count();
    }
  } finally {
    isCounting = false;
  }
}

function count(): void {
  updateInstallEligibleGames();
  const quests = getSortedQuestList();
  const withStatus = (status: number) =>
    quests.flatMap((shown) => (shown.status === status ? [shown.config.questId] : []));
  const [active, completed, claimed] = [withStatus(ACTIVE), withStatus(COMPLETE), withStatus(CLAIMED)];
  VexoUtils.callGame('updateNotifs', {
    completedQuests: completed.length,
    activeQuests: active.length,
    claimedQuests: claimed.length,
    completedQuestIds: completed,
    activeQuestIds: active,
    claimedQuestIds: claimed,
  });
}
