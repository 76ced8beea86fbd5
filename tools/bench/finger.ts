import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { setTimeout } from 'node:timers/promises';
import type { CDPSession, Page } from 'playwright-core';
import { Phone } from '../../play/Phone.ts';
import { percentile } from './frames.ts';
import { BUILT, type Row, SLOWDOWN } from './main.ts';
import { openBoard } from './openAt.ts';

declare global {
  /** From each touch to the frame that answers it, in ms, as the page notes them. */
  var answers: number[];
}

interface Point {
  x: number;
  y: number;
}

/** A finger on something that follows it. */
interface Finger {
  page: Page;
  devtools: CDPSession;
  from: Point;
  to: Point;
}

/** Only this measurement has the board: its licence mustn't come into the game. */
const CHESS = join(import.meta.dirname, '../../node_modules/chessground');
/** There and back again. */
const MOVES = 60;
const ROUNDS = 10;

/** A finger on the letters, beside one that drags a piece over a chess board: as light as that, it feels at once. */
export async function fingerBesideChess(): Promise<Row[]> {
  const [game, chess] = [await openBoard(), await Phone.open({ built: BUILT, slowdown: SLOWDOWN })];
  const fingers = [await onLetters(game), await onChessBoard(chess)];
  const work: number[][] = [[], []];
  for (let round = 0; round < ROUNDS; round++) {
    // In turns, so that whatever else this machine does slows both.
    for (const [i, finger] of fingers.entries()) work[i]?.push(await drag(finger));
  }
  const answers = await Promise.all(fingers.map(({ page }) => page.evaluate(() => globalThis.answers)));
  await Promise.all([game.close(), chess.close()]);
  const [ours = 0, theirs = 0] = work.map((times) => percentile(times, 0.5));
  const [answer = 0] = answers.map((times) => percentile(times, 0.5));
  return [
    ['Main thread for a move of the finger; at most a chess board', ours, 'ms', round(theirs)],
    ['From a touch to the next frame', answer, 'ms', 16.7],
  ];
}

async function onLetters(phone: Phone): Promise<Finger> {
  const middleOf = async (cell: number) => {
    const key = await phone.page.locator(`[data-key^="grid_letter_${cell}_"]`).getAttribute('data-key');
    return phone.middleOf(key ?? '');
  };
  return fingerOn(phone.page, await middleOf(33), await middleOf(38));
}

async function onChessBoard(phone: Phone): Promise<Finger> {
  const game = phone.page;
  await phone.openTab('about:blank');
  await game.close();
  const { page } = phone;
  const styles = ['base', 'brown', 'cburnett'].map((name) => read(`assets/chessground.${name}.css`));
  await page.setContent(`
    <meta name="viewport" content="width=device-width">
    <style>${styles.join('')} body { margin: 0 } #board { width: 360px; height: 360px }</style>
    <div id="board"></div>`);
  const script = Buffer.from(read('dist/chessground.min.js')).toString('base64');
  await page.evaluate(`import('data:text/javascript;base64,${script}').then(({ Chessground }) => {
    Chessground(document.getElementById('board'), { movable: { free: true } });
  })`);
  // A pawn, along its row.
  return fingerOn(page, { x: 67, y: 292 }, { x: 292, y: 292 });
}

function read(file: string): string {
  return readFileSync(join(CHESS, file), 'utf8');
}

async function fingerOn(page: Page, from: Point, to: Point): Promise<Finger> {
  const devtools = await page.context().newCDPSession(page);
  // What the thread itself has worked, whatever else the machine does.
  await devtools.send('Performance.enable', { timeDomain: 'threadTicks' });
  await page.evaluate(() => {
    globalThis.answers = [];
    const note = (list: PerformanceObserverEntryList) => {
      for (const { name, duration } of list.getEntries()) if (name === 'pointerdown') globalThis.answers.push(duration);
    };
    new PerformanceObserver(note).observe({ type: 'event', durationThreshold: 16 } as PerformanceObserverInit);
  });
  return { page, devtools, from, to };
}

/** Answers how long the page's main thread works for a move: script, style, layout, paint. */
async function drag({ devtools, from, to }: Finger): Promise<number> {
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: Point[]) =>
    devtools.send('Input.dispatchTouchEvent', { type, touchPoints });
  const worked = async () => {
    const { metrics } = await devtools.send('Performance.getMetrics');
    return 1000 * (metrics.find(({ name }) => name === 'TaskDuration')?.value ?? Number.NaN);
  };
  await touch('touchStart', from);
  await setTimeout(300);
  const before = await worked();
  const moves: Promise<unknown>[] = [];
  for (let i = 1; i <= MOVES; i++) {
    const part = 1 - Math.abs((2 * i) / MOVES - 1);
    moves.push(touch('touchMove', { x: from.x + (to.x - from.x) * part, y: from.y }));
    // A screen asks for the finger's place 60 times in a second.
    await setTimeout(1000 / 60);
  }
  await Promise.all(moves);
  const after = await worked();
  await touch('touchEnd');
  await setTimeout(500);
  return (after - before) / MOVES;
}

function round(ms: number): number {
  return Math.round(10 * ms) / 10;
}
