import type { QuestConfig } from '../../records/QuestConfig.ts';
import type { QuestViewData } from '../../records/QuestViewData.ts';
import { state } from '../../state.ts';
import { questTypeGameSpecificDescMap, stringInstance } from '../../VexoStrings.ts';
import * as DailyQuests from '../DailyQuests/index.ts';
import * as LinguisticQuests from '../LinguisticQuests.ts';
import * as QuestGameProgress from '../QuestGameProgress.ts';
import { getProcessingType } from './configuration.ts';
import { getCoinReward } from './rewards.ts';
import { getQuestTargetForQuestConfig } from './targets.ts';

/** What a quest asks for, in the player's language. */
export function getAppropriateDescription(quest: QuestConfig): string {
  let text = getText(quest);
  for (const [name, meaning] of state.init.questTypeParams.get(quest.questType)?.descSubstitutes ?? []) {
    text = text.replaceAll(`%${name}%`, meaning === 'reward' ? `${getCoinReward(quest)}` : '');
  }
  return text;
}

function getText(quest: QuestConfig): string {
  const target = getQuestTargetForQuestConfig(quest);
  const processing = getProcessingType(quest.questType);
  if (processing === 'dailyQuest' || processing === 'dailyQuestVarKey') {
    return DailyQuests.makeAppropriateDescription(quest, target);
  }
  const told = QuestGameProgress.getClientOverriddenDesc(quest.questType);
  if (told) return told;
  const text = LinguisticQuests.getOverriddenQuestDescInSelectedLang(quest.questId) || quest.description;
  return processing === 'absoluteProgressionInTime' ? text.replaceAll('%value%', `${target}`) : text;
}

/** What to say when the player taps a quest that the game can't lead them to. */
export function getMessageOnQuestClick({ config, reqProgress, curProgress }: QuestViewData): string {
  const text = questTypeGameSpecificDescMap.get(state.init.gameId)?.[config.questType];
  if (!text) return stringInstance.questDefaultAction;
  const missing = reqProgress - curProgress;
  const isOne = (text.includes('%more%') ? missing : reqProgress) === 1;
  const words = isOne ? text.replace(/puzzles|levels|days/g, (many) => many.slice(0, -1)) : text;
  return words.replaceAll('%more%', `${missing}`).replaceAll('%reqd%', `${reqProgress}`);
}
