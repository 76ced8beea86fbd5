import { areAlike } from './choice.ts';
import { DIRECTIONS, isBackward } from './grid.ts';
import { cellsOf } from './layout.ts';
import { bonusWords, misreadings } from './puzzle.ts';
import { answersOf, type PuzzleRow } from './series.ts';
import type { Theme } from './themes.ts';

/** What is wrong with a puzzle, read as the game does. */
export function faultsOf(row: PuzzleRow, theme?: Theme): string[] {
  const shape = { rows: row.r, columns: row.c };
  const letters = [...row.g];
  const answers = answersOf(row);
  const words = answers.map(({ word }) => word);
  const used = new Set(answers.flatMap((answer) => cellsOf(answer, shape)));
  const free = letters.flatMap((_, cell) => (used.has(cell) ? [] : [cell]));
  const isShown = ({ word, cell, direction }: (typeof answers)[number]) =>
    DIRECTIONS[direction - 1] &&
    cellsOf({ word, cell, direction }, shape)
      .map((at) => letters[at])
      .join('') === word;
  const local = theme?.country && theme.words.filter(({ text, isLocal }) => isLocal && words.includes(text));
  return [
    ...(letters.length === row.r * row.c && /^[A-Z]+$/.test(row.g) ? [] : ['has no full grid']),
    ...(free.length && free.join('-') === row.dl ? [] : ['names the wrong fillers']),
    ...answers.filter((answer) => !isShown(answer)).map(({ word }) => `doesn't show ${word}`),
    ...answers
      .filter(({ similarity }) => !(similarity >= 0 && similarity <= 1))
      .map(({ word }) => `doesn't measure ${word}`),
    ...words
      .filter((word, n) => words.some((other, m) => m < n && areAlike(word, other)))
      .map((word) => `has ${word} in another answer`),
    ...misreadings(letters, answers, theme?.taboo ?? [], shape).map((word) => `also reads ${word}`),
    ...(bonusWords(letters, answers, shape).size ? [] : ['has no bonus word']),
    ...(local && local.length < 2 ? ['could be about any country'] : []),
  ];
}

/** What is unfair when the answers aren't written above the grid. */
export function faultsForGuessing(row: PuzzleRow, theme?: Theme): string[] {
  const answers = answersOf(row);
  return [
    ...(row.c > 8 || row.r > 8 || answers.length > 7 ? ['is too large'] : []),
    ...(answers.filter(({ direction }) => isBackward(direction)).length > 2 ? ['has too many words backwards'] : []),
    ...(row.c >= 6 && answers.some(({ word }) => word.length < 4) ? ['has too short a word'] : []),
    ...(theme?.isRare ? ['asks for names or rarities'] : []),
  ];
}
