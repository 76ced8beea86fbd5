import * as GameEconomy from '../../core/GameEconomy/index.ts';
import * as LLPController from '../LLPController/index.ts';
import { puzzleData } from '../model/PuzzleData.ts';
import * as TrackUtil from '../TrackUtil/index.ts';
import { saveData } from './save.ts';
import { countryCompleteReward } from './state.ts';
import { areAllWordsFound, getTotalFoundWords } from './words.ts';

/**
 * Gives what the solved level brings, once: when its outro opens, which may be after an advert. If the game is closed
 * before that, the next puzzle brings it. The level's own points tell whether it was given.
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
