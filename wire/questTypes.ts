/** `way` is how quests of a type are counted: `vexo/quests/Quests/offers.ts` explains each. */
type Rules =
  | {
      readonly way: 'dailyQuest';
      /** Under which the game reports what players have done today. */
      readonly key: string;
      /** The number itself in `VexoFeatures.today`, and in the saved game. It is 0 with each new day. */
      readonly today: string;
    }
  | { readonly way: 'absoluteProgression' | 'absoluteProgressionInTime' | 'consecutiveDays'; readonly key: string }
  | { readonly way: 'singleAction' | 'installGame'; readonly key?: undefined };

/** What quests can ask for. What is saved, reported, set back at midnight and told by the servers follows from it. */
export const questTypes = {
  dailyQuestsPuzzleClears: { way: 'dailyQuest', key: 'dailyPuzzleClears', today: 'dmpc' },
  dailyQuestsWatchToEarn: { way: 'dailyQuest', key: 'dailyQuestsWatchToEarn', today: 'dvwc' },
  dailyQuestsDailyChallenge: { way: 'dailyQuest', key: 'dailyQuestsDailyChallenge', today: 'dcpc' },
  levelCompleteInTime: { way: 'absoluteProgressionInTime', key: 'userLevel' },
  playConsecutiveDays: { way: 'consecutiveDays', key: 'consLogins' },
  purchaseCoins: { way: 'singleAction' },
  levelComplete: { way: 'absoluteProgression', key: 'userLevel' },
  rateUs: { way: 'singleAction' },
  installGame: { way: 'installGame' },
} as const satisfies Record<string, Rules>;

export type QuestType = keyof typeof questTypes;
export type DailyQuestType = {
  [Type in QuestType]: (typeof questTypes)[Type]['way'] extends 'dailyQuest' ? Type : never;
}[QuestType];
type Daily = Extract<(typeof questTypes)[QuestType], { way: 'dailyQuest' }>;
/** What is counted for each day alone. */
export type DayCount = Daily['today'];

export const dayCounts = Object.values(questTypes).flatMap((type) =>
  'today' in type ? [{ key: type.key, today: type.today }] : [],
);
