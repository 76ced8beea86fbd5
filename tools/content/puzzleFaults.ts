import { areAlike, guessWithin, hasPartner } from './choice.ts';
import { isBackward } from './grid.ts';
import { type Answer, fillersOf, isShown } from './layout.ts';
import { bonusWords, misreadings } from './puzzle.ts';
import { answersOf, type PuzzleRow } from './series.ts';
import type { Theme } from './themes.ts';

/** What is wrong with a puzzle, read as the game does. */
export function faultsOf(row: PuzzleRow, theme?: Theme): string[] {
  const answers = answersOf(row);
  const words = answers.map(({ word }) => word);
  const asked = theme?.words.filter(({ text }) => words.includes(text)) ?? [];
  return [
    ...faultsOfGrid(row, answers, theme?.taboo),
    ...answers
      .filter(({ similarity }) => !(similarity >= 0 && similarity <= 1))
      .map(({ word }) => `doesn't measure ${word}`),
    ...(theme ? words.filter((word) => !asked.some(({ text }) => text === word)) : []).map(
      (word) => `asks for ${word}, which its theme doesn't have`,
    ),
    ...asked.filter((word) => !hasPartner(word, 0, asked)).map(({ text }) => `asks for ${text} without its partner`),
    ...(theme?.country && asked.filter(({ isLocal }) => isLocal).length < 2 ? ['could be about any country'] : []),
  ];
}

/** What is wrong with the letters and the places of the answers. */
export function faultsOfGrid(
  { r, c, g, dl }: Pick<PuzzleRow, 'r' | 'c' | 'g' | 'dl'>,
  answers: Answer[],
  taboo: string[] = [],
): string[] {
  const shape = { rows: r, columns: c };
  const letters = [...g];
  const words = answers.map(({ word }) => word);
  return [
    ...(letters.length === r * c && /^[A-Z]+$/.test(g) ? [] : ['has no full grid']),
    ...(dl && fillersOf(letters, answers, shape).join('-') === dl ? [] : ['names the wrong fillers']),
    ...answers.filter((answer) => !isShown(answer, letters, shape)).map(({ word }) => `doesn't show ${word}`),
    ...words
      .filter((word, n) => words.some((other, m) => m < n && areAlike(word, other)))
      .map((word) => `has ${word} in another answer`),
    ...misreadings(letters, answers, taboo, shape).map((word) => `also reads ${word}`),
    ...(bonusWords(letters, answers, shape).size ? [] : ['has no bonus word']),
  ];
}

/** What is unfair when the answers aren't written above the grid. */
export function faultsForGuessing({ c, r }: Pick<PuzzleRow, 'c' | 'r'>, answers: Answer[], theme?: Theme): string[] {
  return [
    ...(c > 9 || r > 9 || answers.length > 8 ? ['is too large'] : []),
    ...(answers.filter(({ direction }) => isBackward(direction)).length > 2 ? ['has too many words backwards'] : []),
    ...(c >= 6 && answers.some(({ word }) => word.length < 4) ? ['has too short a word'] : []),
    ...(theme?.isRare ? ['asks for names or rarities'] : []),
    ...answers.flatMap(({ word }) => {
      const guess = guessWithin(word, theme?.words ?? []);
      return guess ? [`hides ${guess.toUpperCase()} in ${word}`] : [];
    }),
  ];
}
