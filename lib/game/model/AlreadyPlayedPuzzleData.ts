import { int, layout, listOf, mapOf, may, must, type Of, real, section, text } from '../../../platform/record.ts';

/** A puzzle played a second time. Older versions kept one; the save carries it on as it is. */
export const AlreadyPlayedPuzzleData = layout({
  currentPuzzle: must('cp', int, 1),
  wisdomScore: must('ws', int),
  currentLevelWisdomScore: must('clws', int),
  windHintsUsed: must('whu', int),
  totalWindHintsAvailable: must('twha', int),
  bonusWordsFound: must('bwf', listOf(text)),
  foundWords: must('fw', section),
  foundWordsLinesData: must('fwld', listOf(section)),
  hintWordFound: must('hwf', mapOf(section)),
  windHintDummyLetterPos: must('whdp', listOf(int)),
  lineColors: must('lc', listOf(text)),
  bonusWordsFoundLevel: must('bwfl', listOf(text)),
  currentBwThreshold: must('bwcl', int),
  bwCurrentProgress: must('bwcp', int),
  puzzleGratificationCount: may('pgc', int),
  rotateMatrixAngle: must('ra', real),
  puzzleTime: must('pt', int),
  puzzleCashSpent: may('pcs', int),
  currGridData: must('cgd', section),
});
export type AlreadyPlayedPuzzleData = Of<typeof AlreadyPlayedPuzzleData>;
