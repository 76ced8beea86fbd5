import type { QuestConfig } from '../../records/QuestConfig.ts';
import { ACTIVE, CLAIMED, COMPLETE, FRESH, SETTLED } from '../../records/QuestStatus.ts';
import { state } from '../../state.ts';
import * as VexoUtils from '../../VexoUtils/index.ts';
import { getSortedQuestList } from './availability.ts';
import { isConfigLoaded, isMeantForDevice, isQuestShownInGame } from './configuration.ts';
import { isPayerNonPayerRequirementMet } from './payers.ts';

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

/** Tells the game which of the maker's games are still to be installed, and what has become of the others. */
export function updateInstallEligibleGames(): void {
  const { player, currentQuests } = state;
  if (!player || !isConfigLoaded()) return;
  const installs = [...currentQuests.values()].filter(({ questType }) => questType === 'installGame');
  const statusOf = ({ questId }: QuestConfig) => player.crossGameProgress.get(questId)?.status ?? FRESH;
  const gamesOf = (quests: readonly QuestConfig[]) => [...new Set(quests.map(({ gameHosted }) => gameHosted))];
  const write = (status: number) => JSON.stringify(gamesOf(installs.filter((quest) => statusOf(quest) === status)));
  const done = gamesOf(installs.filter((quest) => statusOf(quest) >= COMPLETE));
  const eligible = gamesOf(installs.filter(isForPlayer)).filter((gameId) => !done.includes(gameId));
  VexoUtils.callGame('updateEligibleGames', {
    eligibleGames: JSON.stringify(eligible),
    completedGames: write(COMPLETE),
    claimedGames: write(CLAIMED),
    completeBeforeStartGames: write(SETTLED),
  });
}

function isForPlayer(quest: QuestConfig): boolean {
  return isQuestShownInGame(quest) && isMeantForDevice(quest) && isPayerNonPayerRequirementMet(quest);
}
