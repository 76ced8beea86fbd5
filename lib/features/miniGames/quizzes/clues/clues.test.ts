import { signal } from '@preact/signals';
import { expect, test, vi } from 'vitest';
import { startGame } from '../../../../testing/startGame.ts';

/* No picture ever comes, and the game opens all the same. */
vi.mock('../../../../../platform/remoteImage.ts', () => ({ addressOf: () => signal('') }));

const FILE = '/flutter-GuessTheBlankData.json';

/** A phone on which the game is open. */
async function play(options: Parameters<typeof startGame>[0] = {}) {
  const host = { GuessTheBlank: () => undefined, QVContent: () => undefined };
  const game = await startGame({ run: true, host, ...options });
  game.navigation.setViews({ GuessTheBlankApp: async () => ({ GuessTheBlankApp: () => null }) });
  const { clues } = await import('../Quiz.ts');
  const { GuessTheBlankState } = await import('./GuessTheBlankState.ts');
  game.host.send({ route: 'QVContent', action: 'init', guess_the_clue: 1 });
  await game.time.advance(100);
  game.host.send({ route: 'GuessTheBlank', action: 'init' });
  await game.time.advance(4000);
  game.host.send({ route: 'GuessTheBlank', action: 'open' });
  await game.time.advance(0);
  const screen = new GuessTheBlankState();
  return {
    ...game,
    screen,
    clue: () => clues.puzzle?.clue,
    saved: () => JSON.parse(game.files.readText(FILE) ?? '{}'),
    /** Draws the finger over the letters of a word; over none, it stays in the plate's middle. */
    swipe(word: string) {
      const { picker, side } = screen.plate.value;
      const unit = screen.plate.value.unit();
      const left = [...picker.letters.entries()];
      const places = [...word].map((letter) => {
        const [[tile]] = left.splice(
          left.findIndex(([, other]) => other === letter),
          1,
        );
        return picker.placeOf(tile);
      });
      const { down, update, end } = picker.handlers;
      const touches = [{ x: 0, y: 0 }, ...places].map(({ x, y }) => ({
        local: { x: x + (side / 2) * unit, y: y + (side / 2) * unit },
        delta: { x: 0, y: 0 },
        isPassed: false,
      }));
      down?.(touches[0]);
      for (const touch of touches) update?.(touch);
      end?.();
    },
  };
}

test('a right word fills its boxes, and the next clue stands 600 ms later', async () => {
  const { clue, saved, screen, swipe, time } = await play();
  expect(clue()).toBe('Thousands of bees worked on this jar');
  swipe('HONEY');
  expect([screen.isCorrectWord.value, saved().curPuzzle]).toEqual([true, 1]);
  await time.advance(599);
  expect(clue()).toBe('Thousands of bees worked on this jar');
  await time.advance(1);
  expect([clue(), screen.isCorrectWord.value]).toEqual(['The night light nobody plugs in', false]);
  expect(screen.plate.value.picker.letters.toSorted().join('')).toBe('MNOO');
});

test('only a word is a guess, and only one is judged at a time', async () => {
  const { clue, saved, screen, swipe, time } = await play({ files: { [FILE]: '{"curPuzzle":1}' } });
  for (const touch of ['', 'N']) {
    swipe(touch);
    await time.advance(1000);
    expect([saved().curPuzzle, screen.formed.text.value]).toEqual([1, '']);
  }
  swipe('NO');
  expect([screen.formed.refusal.value?.text, screen.isCorrectWord.value]).toEqual(['Invalid word', false]);
  swipe('MOON');
  await time.advance(2000);
  expect([saved().curPuzzle, clue()]).toEqual([2, 'A road that walks on water']);
});

test('a damaged file begins with the first clue, and after the last one comes the first', async () => {
  for (const file of ['{"curPuzzle":', '{"curPuzzle":400}']) {
    expect((await play({ files: { [FILE]: file } })).clue()).toBe('Thousands of bees worked on this jar');
  }
});
