import { writeClaims } from '../../../wire/claims.ts';
import * as GameState from '../../client/GameState.ts';
import * as XpromoNotifs from '../../promotion/XpromoNotifs.ts';
import type { QuestConfig } from '../../records/QuestConfig.ts';
import { COMPLETE } from '../../records/QuestStatus.ts';
import { state } from '../../state.ts';
import * as VexoStrings from '../../VexoStrings.ts';
import * as VexoUtils from '../../VexoUtils/index.ts';
import * as QuestGameProgress from '../QuestGameProgress.ts';
import { getDollarValue } from './configuration.ts';
import { getRound } from './rounds.ts';
import { getQuestTargetForQuestConfig } from './targets.ts';

/** What a quest pays. */
export function getCoinReward({ questId, questType, reward }: QuestConfig): number {
  const { game, init } = state;
  if (questType === 'fbConnect' && game?.fbConnectCoins) return game.fbConnectCoins;
  if (questType === 'inviteFriends' && game?.inviteCoins) return game.inviteCoins;
  const told = QuestGameProgress.getClientOverridenReward(questType);
  if (told !== -1) return told;
  const least = init.minPayout >= 1 ? init.minPayout : 5;
  const step = init.payoutRoundOff >= 1 ? init.payoutRoundOff : 5;
  const coins = Math.max(least, step * Math.round(Math.round(reward * getDollarValue()) / step));
  const isCompleted = state.player?.crossGameProgress.get(questId)?.status === COMPLETE;
  return isCompleted && isPromoted(questId) ? Math.round(coins * init.xpromoNotifMultiplier) : coins;
}

/** A notification has sent the player to it. */
function isPromoted(questId: string): boolean {
  return XpromoNotifs.getQuestForRedirection() === questId;
}

/** Pays a quest, if the game takes the coins. */
export function tryGrantCashReward(quest: QuestConfig): boolean {
  const { game, init } = state;
  const { questId } = quest;
  const cashReward = getCoinReward(quest);
  if (cashReward + GameState.getCoins() > init.maxCoins) {
    VexoUtils.showNativeToast('quest_center', VexoStrings.stringInstance.coinLimitReached);
    return false;
  }
  const { round, length } = getRound(quest);
  if (!VexoUtils.callGame('addCash', { cashReward, questId, round, roundLength: length })) return false;
  // The game tells them only at its start.
  init.claims += `;${writeClaims([{ quest: questId, round, length, coins: cashReward }])}`;
  // Until the game tells its coins anew: several quests can be claimed at once.
  if (game) game.coins += cashReward;
  if (isPromoted(questId) && init.xpromoNotifMultiplier > 1) XpromoNotifs.resetXpromoNotifMultiplier(cashReward);
  return true;
}

/** Tells the game what was claimed. */
export function postQuestClaimActions(questId: string): void {
  const { callbacks } = state.init;
  const quest = state.currentQuests.get(questId);
  if (callbacks.has('postQuestClaimActions')) {
    if (!quest) return;
    const claimed = { questId, questType: quest.questType, target: getQuestTargetForQuestConfig(quest) };
    VexoUtils.callGame('postQuestClaimActions', { questClaimedData: JSON.stringify(claimed) });
  } else {
    const message = { deleteQuestComepleteToaster: JSON.stringify({ questId }) };
    VexoUtils.callGame('deleteQuestFromQuestCompletedConfig', message);
  }
}
