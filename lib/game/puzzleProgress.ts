import { int, later, layout, listOf, mapOf, may, must, parseJson, real, text } from '../../platform/record.ts';
import * as Analytics from '../core/tracking/Analytics.ts';
import * as GameController from './GameController/index.ts';
import { HintsData } from './model/HintsData.ts';
import { foundLine, hintedWord, mark } from './model/PuzzleData.ts';
import { PuzzleRecord } from './model/PuzzleRecord.ts';

const progress = layout({
  currentLevelWisdomScore: must('clws', int),
  windHintsUsed: must('whu', int),
  totalWindHintsAvailable: must('twha', int),
  foundWords: must('fw', mapOf(later(() => mark))),
  foundWordsLinesData: must('fwld', listOf(later(() => foundLine))),
  windHintDummyLetterPos: must('whdp', listOf(int)),
  rotateMatrixAngle: must('ra', real),
  currGridData: must('cgd', mapOf(later(() => PuzzleRecord))),
  lastHintRevealedIndex: may('i', int, -1),
  hintsData: may('hd', mapOf(later(() => HintsData))),
  hintWordFound: may('hwf', mapOf(later(() => hintedWord))),
});

/** The progress in the main puzzle, as JSON. The two sets of rules keep hints in different ways. */
export function getMPPData(): string {
  const { puzzleData } = GameController;
  if (puzzleData.progressToRestore) return puzzleData.mainPuzzleProgress;
  const { hd, hwf, ...rest } = progress.write(puzzleData);
  const isCoreLoop = GameController.isPuzzleEligibleForCoreLoopChanges.peek();
  return JSON.stringify({ ...rest, ...(isCoreLoop ? { hd } : { hwf }) });
}

/** Goes on from such a progress. When it can't be read, the puzzle begins anew. */
export function setMPPData(json: string): void {
  try {
    const restored = progress.read(parseJson(json));
    Object.assign(GameController.puzzleData, restored, { puzzleTime: 0, puzzleGratificationCount: 0 });
    GameController.saveData();
  } catch (error) {
    GameController.resetPuzzleData();
    Analytics.logException(error);
  }
}

/** The puzzle's bonus words, as JSON. */
export function getBonusWordLevelData(): string {
  return JSON.stringify(GameController.puzzleData.bonusWordsFoundLevel);
}

/** Takes over such words; none change nothing. */
export function setBonusWordLevelData(json: string): void {
  const words = listOf(text).read(parseJson(json) ?? []);
  if (words.length === 0) return;
  const { puzzleData } = GameController;
  puzzleData.showBonusWordButton = true;
  puzzleData.bonusWordsFoundLevel = words;
  puzzleData.bonusWordsFound = [...words];
}
