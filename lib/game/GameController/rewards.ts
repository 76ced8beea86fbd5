import * as GameEconomy from '../../core/GameEconomy/index.ts';
import * as LLPController from '../LLPController/index.ts';
import { puzzleData } from '../model/PuzzleData.ts';
import * as TrackUtil from '../TrackUtil/index.ts';
import { saveData } from './save.ts';
import { countryCompleteReward } from './state.ts';
import { areAllWordsFound, getTotalFoundWords } from './words.ts';

/**
 * Gives what the solved level brings, once: when its outro opens, after an advert that may stand between. Where the game
 * was closed on the way there, the next puzzle brings it. Whether it was given, the level's own points tell.
 */
export function payRewards(level: number): void {
  if (!areAllWordsFound() || puzzleData.currentLevelWisdomScore === 0) return;
  puzzleData.wisdomScore += puzzleData.currentLevelWisdomScore;
  puzzleData.currentLevelWisdomScore = 0;
  const [found, bonus] = [getTotalFoundWords(), puzzleData.bonusWordsFound.length];
  TrackUtil.sendWisdomTracking(`${puzzleData.wisdomScore}`, `${found}`, `${bonus}`);
  // Another device that has come further has had the country's coins, and both share the wallet.
  const isPaid = puzzleData.progressToRestore && puzzleData.currentPuzzle > level;
  if (!isPaid && LLPController.getCurrentCountryData(level)?.lastLevel === level) {
    GameEconomy.addCash(countryCompleteReward.peek(), 'puzzle_solved');
  }
  saveData();
}
