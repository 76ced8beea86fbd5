import { expect, test } from 'vitest';
import { connect } from '../../../../platform/channels.ts';
import type { Point } from '../../../../platform/motion/tweens.ts';
import * as navigation from '../../../../platform/navigation/index.ts';
import { find, lift, middleOf, move, press, tap } from '../../../../platform/testing/views.tsx';
import { showInGame } from '../../../testing/showInGame.tsx';
import type { GameName } from './rules.ts';
import { TimedGame } from './TimedGame.ts';
import { TimedGameHome } from './TimedGameHome.tsx';

/** A round has begun with these letters, row by row. */
async function play(name: GameName, letters: string, words: readonly string[], height = 780) {
  const told: Record<string, unknown>[] = [];
  connect({ call: async (_, args) => void told.push(args as Record<string, unknown>), listen() {} });
  const game = new TimedGame(name);
  game.letters = [...letters];
  game.possibleWords = new Set(words);
  const { time } = await showInGame(<TimedGameHome game={game} />, { height });
  await navigation.preload('ExitConfirmPopUp');
  await time.advance(300);
  await tap(find('roundIntro'));
  const round = game.homeState.peek()?.round.peek();
  if (!round) throw new Error('There is no round');
  return { game, round, time, told: (action: string) => told.filter(({ a }) => a === action) };
}

/** Where the letter stands with this number. */
function letter(tile: number): Point {
  const element = document.querySelector(`[data-key*="_letter_${tile}_"]`);
  if (!element) throw new Error(`There is no letter ${tile}`);
  return middleOf(element);
}

async function join(...tiles: readonly number[]): Promise<void> {
  const [first, ...rest] = tiles.map(letter);
  if (first) await press(first);
  for (const place of rest) await move(place);
}

const blocks = 'CATSEONRIDLGHUMP';

test('blocks are joined around corners, in whichever way they are turned', async () => {
  const { round, time } = await play('Boggle', blocks, ['CAT', 'CEO']);
  const selected = () => 'selected' in round.letters && round.letters.selected.value;
  await join(0, 1, 2);
  await lift();
  expect(round.score.value).toBe(5);
  // A row ends where the next one begins, but the two don't touch. The finger goes around all others.
  await press(letter(4));
  const beside = letter(1).x - letter(0).x;
  const [left, above] = [letter(0).x - 0.6 * beside, letter(0).y - 0.6 * beside];
  for (const place of [{ x: left, y: letter(4).y }, { x: left, y: above }, { x: letter(3).x, y: above }, letter(3)]) {
    await move(place);
  }
  expect(selected()).toEqual([4]);
  await lift();

  const [before, below] = [letter(0), letter(4)];
  await tap(find('shuffleButton'));
  await time.advance(350);
  await join(0, 4, 5);
  expect(selected()).toEqual([0, 4, 5]);
  await lift();
  await time.advance(400);
  expect(letter(0).x).toBeGreaterThan(before.x + 100);
  await join(0, 4, 5);
  await lift();
  expect(round.found.value).toEqual(['CAT', 'CEO']);
  for (let turn = 0; turn < 3; turn++) {
    await tap(find('shuffleButton'));
    await time.advance(750);
  }
  expect([letter(0), letter(4)].map(({ x, y }) => [x, y].map(Math.round))).toEqual(
    [before, below].map(({ x, y }) => [x, y].map(Math.round)),
  );
});

test('whoever goes back on the plate takes the last letter back', async () => {
  const { round } = await play('LetterRush', 'BESTIE', ['BE']);
  await join(0, 1, 2, 1);
  expect(find('formedWord').textContent).toBe('BE');
  await lift();
  expect(round.score.value).toBe(2);
});

test.each([640, 780])('words are found in straight lines, on a phone of %i, too', async (height) => {
  const { round, time } = await play('WordSearch', 'SUNXAEXXEXAXXXXT', ['SUN', 'SEAT'], height);
  await join(0, 1, 2);
  await lift();
  await join(0, 5, 10, 15);
  await lift();
  await join(2, 1, 0);
  await lift();
  expect([round.score.value, round.formed.refusal.value?.text]).toEqual([7, 'Invalid word']);
  await time.advance(400);
  await join(0, 1, 2);
  await lift();
  expect([round.score.value, round.formed.refusal.value?.text]).toEqual([7, 'Word already found!']);
});

test.each([
  { name: 'LetterRush', letters: 'BESTIE', tiles: [2, 4, 3, 1] },
  { name: 'Boggle', letters: blocks, tiles: [0, 1, 2, 3] },
  { name: 'WordSearch', letters: 'SUNXAEXXEXAXXXXT', tiles: [0, 1, 2, 3] },
] as const)('a slow first swipe in $name counts, and no hand comes into it', async ({ name, letters, tiles }) => {
  const word = tiles.map((tile) => letters[tile]).join('');
  const { game, round, time } = await play(name, letters, [word]);
  expect(game.isFtueAllowed()).toBe(true);
  await time.advance(1000 * game.config.ftuePlayDelay);
  await press(letter(tiles[0]));
  for (const tile of tiles.slice(1)) {
    await time.advance(700);
    await move(letter(tile));
  }
  await lift();
  expect(round.found.value).toEqual([word]);
});

test('the list of found words shows a new or a repeated one, and stays there', async () => {
  const { round, time } = await play('Boggle', blocks, ['CAT']);
  const first = () => document.querySelector('li')?.getBoundingClientRect().top ?? 0;
  const top = async (...tiles: number[]) => {
    await join(...tiles);
    await lift();
    await time.advance(2000);
    return first();
  };
  const start = await top(0, 1, 2);
  round.found.value = ['CAT', ...Array.from({ length: 40 }, (_, i) => `WORD${i}`)];
  await time.advance(1000);
  expect(first()).toBeLessThan(start - 100);
  expect(await top(0, 1, 2)).toBe(start);
  expect(await top(4, 5, 6)).toBe(start);
});

test('the time runs out behind the question whether to leave, which then goes; leaving afterwards tells nothing more', async () => {
  const { round, time, told } = await play('Boggle', blocks, ['CAT']);
  await tap(find('backButton'));
  await time.advance(119_900);
  expect(find('quitButton')).toBeTruthy();
  await time.advance(400);
  expect(() => find('quitButton')).toThrow();
  expect(round.phase.value).toBe('timeUp');
  navigation.back();
  await time.advance(500);
  await tap(find('quitButton'));
  await time.advance(1000);
  expect(told('handleMiniGamesData')).toHaveLength(1);
});

test('the question whether to leave doesn’t stay over the results', async () => {
  const { time } = await play('Boggle', blocks, ['CAT']);
  await time.advance(120_100);
  navigation.back();
  await time.advance(600);
  expect(find('quitButton')).toBeTruthy();
  await time.advance(600);
  expect(() => find('quitButton')).toThrow();
});

test.each([
  { from: 5, to: 2, row: 1 },
  { from: 20, to: 12, row: 2 },
])('from rank $from to $to, the player climbs and stays in sight', async ({ from, to, row }) => {
  const { game, time } = await play('WordSearch', 'SUNX', []);
  const players = Array.from({ length: 25 }, (_, i) => ({ name: `Player ${i}`, score: 90 - 2 * i }));
  await time.advance(120_000);
  const { value: standing } = game.standing;
  const scores = { previousScore: 40, score: 60 };
  game.standing.value = {
    ...standing,
    isShown: true,
    hasChanged: true,
    rank: to,
    previousRank: from,
    players,
    ...scores,
  };
  await time.advance(1600);
  expect(find('playerRow').textContent).toBe('You40');
  await time.advance(400);
  expect(Number(find('playerRow').textContent?.slice(3))).toBeGreaterThan(45);
  await time.advance(4000);
  expect(find('playerRow').textContent).toBe('You60');
  const { top, height } = find('playerRow').getBoundingClientRect();
  const list = find('playerRow').parentElement?.getBoundingClientRect();
  expect(Math.round((top - (list?.top ?? 0)) / height - 0.1)).toBe(row);
});

test('who is behind all rivals of the list still sees them, and a long name leaves the list in its box', async () => {
  const { game, time } = await play('WordSearch', 'SUNX', []);
  game.config = { ...game.config, tournamentName: 'The Great Summer Word Search Tournament' };
  const players = Array.from({ length: 5 }, (_, i) => ({ name: `Player ${i}`, score: 90 - 2 * i }));
  await time.advance(120_000);
  game.standing.value = { ...game.standing.value, isShown: true, rank: 9, previousRank: 9, players };
  await time.advance(3000);
  const outro = find('roundOutro');
  const [box, footer, last] = [
    outro.querySelector('section'),
    outro.querySelector('section > p:last-child'),
    [...outro.querySelectorAll('section p')].find((row) => row.textContent?.startsWith('Player 4')),
  ].map((element) => element?.getBoundingClientRect() ?? new DOMRect());
  expect(footer.bottom).toBeLessThanOrEqual(box.bottom);
  expect(last.bottom).toBeGreaterThan(box.top);
  expect(last.bottom).toBeLessThanOrEqual(footer.top);
});
