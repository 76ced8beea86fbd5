/* What the day's puzzle answers where it takes the main one's place. */
export { dcPuzzleData } from '../DailyChallengePuzzleData.ts';
export { getDateIdForToday, getQuoteIdForToday } from './puzzle.ts';
export {
  burstHintButtonEnabled,
  normalHintButtonEnabled,
  refreshGameScreen,
  windHintButtonEnabled,
} from './screen.ts';
