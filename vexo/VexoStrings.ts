/** The package's own texts: the game around it may speak another language. */

const en = {
  claim: 'Claim',
  dqComeBackForMoreQuests: 'Come back tomorrow for more Quests!',
  somethingWrong: 'Something went wrong!',
  questDefaultAction: 'Complete the quest to claim coins',
  coinLimitReached: 'Coin limit reached. Please spend to earn more!',
  offlineError: 'Looks like you’re not connected to the internet. Please try again when you’re online.',
  questCenter: 'Quest Center',
  /** A time follows. */
  dqLockDurationPrefix: 'Unlocks in ',
  otherGames: 'Other Games',
  left: 'Left',
  dqLockHeading: 'Daily Quests',
  readySoonQc: 'Quest Center will be ready soon.',
  backToGame: 'Back to the game!',
  backToPuzzle: 'Back to Puzzle',
  earnExtra: 'Earn extra coins',
  readySoonAdwall: 'More Games will be ready soon.',
  recommended: 'Recommended For You',
};

const de: typeof en = {
  claim: 'Erhalten',
  dqComeBackForMoreQuests: 'Komm morgen für mehr Quests wieder!',
  somethingWrong: 'Etwas ist schief gelaufen!',
  questDefaultAction: 'Schließe den Quest ab, um Münzen zu erhalten.',
  coinLimitReached: 'Das Limit an Münzen ist erreicht. Bitte gib sie aus, um mehr zu verdienen!',
  offlineError:
    'Sieht so aus, als wäre dein Gerät nicht mit dem Internet verbunden. Bitte versuche es erneut, wenn du online bist.',
  questCenter: 'Quest-Center',
  dqLockDurationPrefix: 'Schaltet frei in ',
  otherGames: 'Andere Spiele',
  left: 'verlassen',
  dqLockHeading: 'Tägliche Quests',
  readySoonQc: 'Das Quest Center wird bald bereit sein.',
  backToGame: 'Zurück zum Spiel!',
  backToPuzzle: 'Zum Rätsel zurück',
  earnExtra: 'Verdiene zusätzliche Münzen.',
  readySoonAdwall: 'Weitere Spiele werden bald bereitstehen.',
  recommended: 'FÜR DICH EMPFOHLEN',
};

/** Said of a tapped quest in place of the usual text, by the game that it belongs to and by its type. */
export const questTypeGameSpecificDescMap: ReadonlyMap<number, Record<string, string>> = new Map([
  [
    41,
    {
      levelComplete: 'Solve %more% crossword levels more to claim',
      levelConsecutiveDays: 'Come again tomorrow to continue your %reqd%-day streak!',
    },
  ],
]);

/** Daily quests that say what to do when they are tapped. */
export const dqListEligibleToShowDescToaster: readonly string[] = [
  'dailyQuestsSpecialWords',
  'dailyQuestsFindWords',
  'dailyQuestsBonusClaims',
  'dailyQuestsPuzzleClears',
];

export let stringInstance = en;

export function initialize(language: string): void {
  stringInstance = language === 'de' ? de : en;
}
