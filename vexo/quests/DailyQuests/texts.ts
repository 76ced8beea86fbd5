import type { QuestConfig } from '../../records/QuestConfig.ts';
import type { QuestViewData } from '../../records/QuestViewData.ts';
import { state } from '../../state.ts';
import * as DailyQuestOverrides from '../DailyQuestOverrides.ts';
import * as LinguisticQuests from '../LinguisticQuests.ts';
import * as QuestGameProgress from '../QuestGameProgress.ts';
import * as Quests from '../Quests/index.ts';

export function makeAppropriateDescription({ questId, questType, description }: QuestConfig, target: number): string {
  const translated = LinguisticQuests.getOverriddenQuestDescInSelectedLang(questId) || description;
  const told = QuestGameProgress.getClientOverriddenDesc(questType);
  const text = (told.includes('%value%') ? told : translated).replaceAll('%value%', `${target}`);
  const words = state.init.questTypeParams.get(questType)?.dqList ?? [];
  const [many, ...others] = words;
  const one = others.at(-1);
  if (!many || one === undefined) {
    Quests.trackProcessingFailure('dq_plurals_undefined', questType);
    return text;
  }
  return DailyQuestOverrides.getQuestDescriptionOverride(questId) || (target === 1 ? text.replaceAll(many, one) : text);
}

/** Puts them together, at the place of the first. */
export function sortDailyQuestsForUI(quests: QuestViewData[]): void {
  const first = quests.findIndex(({ config }) => config.dailyQuest);
  const daily = quests.filter(({ config }) => config.dailyQuest);
  const others = quests.filter(({ config }) => !config.dailyQuest);
  if (first >= 0) quests.splice(0, quests.length, ...others.slice(0, first), ...daily, ...others.slice(first));
}
