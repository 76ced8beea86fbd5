import * as Log from '../../../core/Log.ts';
import * as Util from '../../../core/Util/index.ts';
import * as GameController from '../../../game/GameController/index.ts';
import { riverRaceEventObj } from './event.ts';
import { getNumberOfWheelsForCurrentPuzzle } from './schedule.ts';
import { state } from './state.ts';

/*
 * Some answers of a puzzle carry wheels, as many as the puzzle pays. They are there for the eye: the schedule pays once
 * the puzzle is solved, whoever found what.
 */

/** A puzzle has been loaded. The same one keeps its words. */
export function setRiverRaceWords(answerWords: readonly string[], puzzleId: number): void {
  const { eventStartedOnClient } = riverRaceEventObj.leaderboardData;
  if (!eventStartedOnClient || puzzleId === state.puzzleNumberOfWheelWords) return;
  const count = Math.min(getNumberOfWheelsForCurrentPuzzle(), answerWords.length);
  state.puzzleNumberOfWheelWords = puzzleId;
  state.wheelWordsInCurrentPuzzle = Array.from({ length: count }, (_, i) => pickWord(partOf(answerWords, i, count)));
  Log.d(`setting river race words: ${state.wheelWordsInCurrentPuzzle} ${puzzleId}`);
}

/** One of so many parts, as even as can be: the wheels lie spread over the list. */
function partOf(words: readonly string[], index: number, count: number): readonly string[] {
  const startOf = (part: number) => part * Math.floor(words.length / count) + Math.min(part, words.length % count);
  return words.slice(startOf(index), startOf(index + 1));
}

/** Hidden words have coins, so they get a wheel only where there is no other. */
function pickWord(words: readonly string[]): string {
  const plain = words.filter((word) => !GameController.isHiddenWord(word));
  const [word = ''] = Util.shuffled(plain.length > 0 ? plain : words);
  return word;
}

export function isRiverRaceWord(word: string): boolean {
  return state.wheelWordsInCurrentPuzzle.includes(word);
}

/** The player has found one of these words. */
export function increaseWheelCollectedScore(): void {
  const { leaderboardData } = riverRaceEventObj;
  if (leaderboardData.eventStartedOnClient) leaderboardData.puzScore++;
}
