import { bool, int, layout, listOf, may, type Of, real, section, tableOf, text } from '../../platform/record.ts';

/** A quest as the servers describe it. */
export const QuestConfig = layout({
  questType: may('qt', text),
  questId: may('id', text),
  /** The quests' order: by their bucket's priority, its number, and their place in it. */
  bucketPosition: may('qp', int, -1),
  /** Of one bucket, players see one quest at a time. */
  bucketId: may('b', int, -1),
  gamesShown: may('gs', listOf(int)),
  description: may('d', text),
  clients: may('cl', listOf(int)),
  /** The game in which it is played, or which is to be installed. */
  gameHosted: may('gh', int, -1),
  enabled: may('enabled', int),
  crossGame: may('cg', int),
  priority: may('p', int, 10_000),
  params: may('pa', text),
  eligibleAfter: may('ea', int),
  /** In dollars. */
  reward: may('re', real),
  /** Ids between colons. */
  relatedQuests: may('r', text),
  /** None means everywhere. */
  countries: may('col', listOf(text)),
  countryString: may('country', text),
  /** The first build that offers it. */
  frequency: may('f', int),
  /** The target by the game's metric: "0-99:1,100-i:2". */
  creatives: may('creatives', text),
  custom: may('link', text),
  /** 0 is for those who haven't paid, 1 for those who have, 2 for all. */
  payerFlag: may('pf', int, 2),
  /** The same by the player's days: "0-3:1;4-i:2". */
  cr: may('cr', text),
  dailyQuest: may('dq', bool),
  bucketType: may('bt', text),
});
export type QuestConfig = Of<typeof QuestConfig>;

/** Quests of which players see one at a time. */
export const QuestBucketContents = layout({
  bucketType: may('bucketType', text),
  priority: may('priority', int, 10_000),
  contents: may('contents', listOf(text)),
  /** By quest, what differs in this bucket. */
  overrides: may('overrides', tableOf(section)),
});
export type QuestBucketContents = Of<typeof QuestBucketContents>;

/** The quests' texts in another language. */
export const LanguageSpecificQuestConfig = layout({
  version: may('version', int),
  language: may('language', text),
  questIdToConfig: may('questConfig', tableOf(QuestConfig)),
});
export type LanguageSpecificQuestConfig = Of<typeof LanguageSpecificQuestConfig>;

export const QuestOverrideData = layout({
  description: may('description', text),
  targetOverride: may('targetOverride', int),
  questProgress: may('questProgress', int, -1),
});
export type QuestOverrideData = Of<typeof QuestOverrideData>;

/** What the game changes in its daily quests. */
export const QuestOverrideMap = layout({
  questOverridesData: may('questOverridesData', tableOf(QuestOverrideData)),
});
export type QuestOverrideMap = Of<typeof QuestOverrideMap>;
