import { signal } from '@preact/signals';
import { expect, test } from 'vitest';
import { Owner } from '../../../platform/Owner.ts';
import { find, frames, lift, middleOf, move, press } from '../../../platform/testing/views.tsx';
import { showInGame } from '../../testing/showInGame.tsx';
import { LetterGrid } from './LetterGrid.tsx';
import { pathTo } from './LetterMatrix.ts';
import { type LetterGame, Letters } from './Letters.ts';

test('a game of its own: a word from letter to letter, on a board that turns under the finger', async () => {
  const degrees = signal(0);
  const words: string[] = [];
  const game: LetterGame = {
    letters: [...'STONRAEICHPLMUGD'],
    rows: 4,
    columns: 4,
    sizes: { cell: 300, font: 150, line: 38 },
    turning: { degrees: () => degrees.value, scale: () => 1, finalDegrees: () => degrees.value },
    colorsOf: () => ({ swipe: '#734ddb', found: '#734ddb' }),
    colorFrom: () => 0,
    canSwipe: () => true,
    follow: (line, finger) => pathTo(game, line, finger),
    swiped: (line) => words.push(letters.wordOf(line?.cells ?? [])),
  };
  const letters = new Letters(new Owner(), game);
  await showInGame(<LetterGrid letters={letters} />);
  const over = async (word: string) => {
    for (const letter of word) await move(middleOf(find(`grid_letter_${game.letters.indexOf(letter)}_${letter}`)));
  };

  await press(middleOf(find('grid_letter_8_C')));
  await over('HA');
  degrees.value = 90;
  await frames();
  await over('PE');
  await lift();
  expect(words).toEqual(['CHAPE']);
  const [{ x, y }] = letters.centersOf([6]);
  const shown = middleOf(find('grid_letter_6_E'));
  expect([x, y]).toEqual([expect.closeTo(shown.x), expect.closeTo(shown.y)]);
});
