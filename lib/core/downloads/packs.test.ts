import { strToU8, zipSync } from 'fflate';
import { expect, test, vi } from 'vitest';
import { startGame } from '../../testing/startGame.ts';

const DAY = 24 * 60 * 60 * 1000;
const init = { route: 'QVContent', action: 'init' };
const all = { ...init, anagram: 1, boggle: 1, guess_right_word: 1, word_search: 1, guess_the_clue: 1, sudoku: 1 };

const statusCalls = ({ host }: Awaited<ReturnType<typeof startGame>>) =>
  host.calls.filter(({ method }) => method === 'QVContent').length;

test('every mini-game reads its pack', async () => {
  const game = await startGame({ host: { QVContent: () => undefined } });
  await game.Channels.init();
  game.host.send(all);
  await game.time.advance(100);
  expect(statusCalls(game)).toBe(1);

  const { WordSearch, Boggle, Anagrams, GuessTheClue, GuessRightWord } = game.packs;
  for (const pack of [WordSearch, Boggle, Anagrams, GuessTheClue, GuessRightWord]) {
    expect(pack.getPuzzleAtIndex(0)).toBeUndefined();
    await pack.loadPuzzles();
  }
  const grid = WordSearch.getPuzzleAtIndex(0);
  expect(grid?.possibleWords.has([25, 34, 43, 52].map((cell) => grid.puzzle[cell]).join(''))).toBe(true);
  const board = Boggle.getPuzzleAtIndex(0);
  expect(board?.puzzle).toHaveLength(16);
  expect(board?.possibleWords).toContain('NOTE');
  const plate = Anagrams.getPuzzleAtIndex(0);
  expect(plate?.puzzle.toSorted().join('')).toBe('BEEIST');
  expect(plate?.possibleWords).toContain('BEST');
  expect(GuessTheClue.getPuzzleAtIndex(399)).toMatchObject({
    puzzleIndex: 399,
    clue: 'You make one right after you needed it',
  });
  expect(GuessTheClue.getPuzzleAtIndex(400)).toMatchObject({ puzzleIndex: 0, puzzleWord: 'HONEY' });
  expect(GuessTheClue.getPuzzleAtIndex(-1)).toMatchObject({ puzzleIndex: 0 });
  const spelling = GuessRightWord.getPuzzleAtIndex(0);
  expect(spelling?.puzzle).toBe('separate');
  expect(spelling?.choices.toSorted()).toEqual(['separate', 'separete', 'seperate', 'seperete']);
});

test('a pack is fetched again after a week', async () => {
  const game = await startGame();
  await game.Channels.init();
  const network = vi.fn(globalThis.fetch);
  vi.stubGlobal('fetch', network);
  const fetches = () => network.mock.calls.filter(([url]) => `${url}`.endsWith('.zip')).length;
  for (const [wait, expected] of [
    [0, 1],
    [7 * DAY - 1000, 1],
    [1000, 2],
  ] as const) {
    game.time.setEpoch(game.time.epoch() + wait);
    game.host.send({ ...init, boggle: 1 });
    await game.time.advance(0);
    expect(fetches()).toBe(expected);
  }
});

test('nothing of an archive lands outside its folder, and an empty pack has no puzzle', async () => {
  const game = await startGame();
  await game.Channels.init();
  const archive = zipSync({ '../flutter-user.pb': strToU8('evil'), 'boggle_puzzles_enc.txt': new Uint8Array() });
  const network = globalThis.fetch;
  vi.stubGlobal('fetch', (url: string, init?: RequestInit) =>
    url.endsWith('.zip') ? Promise.resolve(new Response(new Uint8Array(archive))) : network(url, init),
  );
  game.host.send({ ...init, boggle: 1 });
  await game.time.advance(100);
  expect([...game.files.largeFiles.keys()]).toEqual(['/content/boggle_puzzles_enc.txt']);
  await game.packs.Boggle.loadPuzzles();
  expect(game.packs.Boggle.getPuzzleAtIndex(0)).toBeUndefined();
});
