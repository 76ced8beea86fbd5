import { type History, isEcho, REST } from './choice.ts';
import { turnsOf } from './grid.ts';
import { faultsForGuessing, faultsOf } from './puzzleFaults.ts';
import { answersOf, isSolvedAlike, type PuzzleRow, wordsOf } from './series.ts';
import type { Theme } from './themes.ts';

/** What is wrong with a puzzle, and with its coming after the others. */
export function faultsOfLevel(
  row: PuzzleRow,
  before: PuzzleRow[],
  history: History,
  themes: Theme[],
  areHidden: boolean,
): string[] {
  const level = before.length + 1;
  const theme = themes.find(({ title }) => title === row.tw);
  const rest = level - history.lastLevel(row.tw);
  return [
    ...(row.i === level ? [] : [`stands at ${level}`]),
    ...(rest < (theme?.country ? Infinity : REST) ? [`had its theme ${rest} levels ago`] : []),
    ...(theme && isEcho(theme, level, themes, history) ? ['is too much like a level before it'] : []),
    ...(history.isRepeat(row.tw, wordsOf(row)) ? ['brings half of its words again'] : []),
    ...(isSolvedAlike(row, before) ? ['is solved by the swipes of a level before it'] : []),
    ...wordsOf(row)
      .filter((word) => history.isFresh(word, level))
      .map((word) => `looks for ${word} again`),
    ...(areHidden ? faultsForGuessing(row, answersOf(row), theme) : []),
    // The first one is older than the rules.
    ...(level > 1 ? faultsOf(row, theme) : []),
    ...(level > 1 && areHidden && turnsIn(row) > (row.c < 9 ? 1 : 2) ? ['hides its words too well'] : []),
  ];
}

const turnsIn = (row: PuzzleRow) => answersOf(row).reduce((sum, { direction }) => sum + turnsOf(direction), 0);
