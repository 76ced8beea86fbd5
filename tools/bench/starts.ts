import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { setTimeout as wait } from 'node:timers/promises';
import { Phone } from '../../play/Phone.ts';
import type { GameServer } from '../../server/index.ts';
import { type Built, MOST_SCRIPT, sizeOfFirstScript } from '../firstDownload.ts';
import { percentile } from './frames.ts';
import { BUILT, type Row, SLOWDOWN } from './main.ts';
import { openAt } from './openAt.ts';

declare global {
  /** What the page notes of itself. */
  var seen: { touchable: Promise<number>; frames: number };
}

/**
 * The loading bar takes this long also when nothing is left to load. It runs from the page's first picture on, and the
 * game starts behind it: what is counted is all that players wait beyond this second.
 */
const BAR = 1000;

/**
 * A new player opens the game, and somebody who has played for a while comes back as on a phone: the browser has ended
 * meanwhile, and the servers are far away.
 */
export async function starts(built: Built): Promise<Row[]> {
  const newcomer = await Phone.open({ built: BUILT, slowdown: SLOWDOWN, script: watch });
  const first = await timeToPuzzle(newcomer);
  await newcomer.close();

  const profile = await mkdtemp(join(tmpdir(), 'bench-'));
  const regular = await openAt(25, { script: watch, profile });
  moveAway(regular.server);
  const times: number[] = [];
  while (times.length < 7) {
    // After a minute, the game asks anew for what the servers have told it.
    await regular.restart({ hoursLater: 0.05 });
    times.push(await timeToPuzzle(regular));
    await regular.wait(2000);
  }
  await regular.wait(10_000);
  const before = await regular.page.evaluate(() => globalThis.seen.frames);
  await regular.wait(2000);
  const after = await regular.page.evaluate(() => globalThis.seen.frames);
  await regular.close();
  await rm(profile, { recursive: true, maxRetries: 5 });
  return [
    ['Script that a new player waits for, compressed', sizeOfFirstScript(built), 'kB', MOST_SCRIPT],
    ['  one who comes back', sizeOfFirstScript(built, { isBack: true }), 'kB', MOST_SCRIPT],
    ["Until a puzzle can be touched, without the bar's own second", percentile(times, 0.5) - BAR, 'ms', 500],
    ['  on the first start of all, with the servers beside it', first - BAR, 'ms', 2000],
    ['Frames requested in a second at rest', (after - before) / 2, '', 0],
  ];
}

/** As far as servers often are from phones. */
function moveAway(server: GameServer): void {
  const { fetch } = server;
  server.fetch = async (request) => {
    await wait(150);
    return fetch.call(server, request);
  };
}

const timeToPuzzle = ({ page }: Phone) => page.evaluate(() => globalThis.seen.touchable);

/** Runs in the page, before the game. It asks for no frames itself while the game starts: they would slow it down. */
function watch(): void {
  const request = globalThis.requestAnimationFrame;
  const touchable = new Promise<number>((resolve) => {
    const changes = new MutationObserver(() => {
      // Over the first puzzle, players are asked something: that lies above the shield, too.
      const question = document.querySelector('[data-key="privacyButton"]');
      const isShielded = document.querySelector('[data-key="shield"]:not([hidden])') !== null;
      const view = question ?? (isShielded ? null : document.querySelector('[data-key^="grid_letter_"]'));
      if (!view || view.closest('[inert]')) return;
      // The loading bar may still lie over it.
      const { x, y, width, height } = view.getBoundingClientRect();
      if (!view.parentElement?.contains(document.elementFromPoint(x + width / 2, y + height / 2))) return;
      changes.disconnect();
      // The frame that shows it is on the screen when the next task runs.
      request(() => setTimeout(() => resolve(performance.now())));
    });
    changes.observe(document, { subtree: true, childList: true, attributeFilter: ['inert', 'hidden'] });
  });
  globalThis.seen = { touchable, frames: 0 };
  globalThis.requestAnimationFrame = (frame) => {
    globalThis.seen.frames++;
    return request(frame);
  };
}
