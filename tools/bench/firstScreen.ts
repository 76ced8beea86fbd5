import { readFileSync } from 'node:fs';
import { gzipSync } from 'node:zlib';
import { Phone } from '../../play/Phone.ts';
import { type Row, SLOWDOWN } from './main.ts';

declare global {
  /** What the page notes of itself. */
  var seen: { touchable: number; frames: number };
}

/** A new player opens the game. */
export async function firstScreen(): Promise<Row[]> {
  const phone = await Phone.open({ built: 'dist', slowdown: SLOWDOWN, script: watch });
  await phone.page.waitForFunction(() => globalThis.seen.touchable > 0);
  const { touchable, scripts } = await phone.page.evaluate(() => {
    const { touchable } = globalThis.seen;
    const loaded = performance.getEntriesByType('resource').filter((entry) => entry.startTime < touchable);
    return {
      touchable,
      scripts: loaded.map(({ name }) => new URL(name).pathname).filter((path) => path.endsWith('.js')),
    };
  });
  await phone.wait(3000);
  const before = await phone.page.evaluate(() => globalThis.seen.frames);
  await phone.wait(2000);
  const after = await phone.page.evaluate(() => globalThis.seen.frames);
  await phone.close();
  const bytes = scripts.reduce((sum, path) => sum + gzipSync(readFileSync(`dist${path}`)).length, 0);
  return [
    ['Script before the first screen, gzipped', bytes / 1000, 'kB', 150],
    ['From navigation to the first screen that can be touched', touchable, 'ms', 3000],
    ['Frames requested in a second at rest', (after - before) / 2, '', 0],
  ];
}

/** Runs in the page, before the game. */
function watch(): void {
  globalThis.seen = { touchable: 0, frames: 0 };
  const request = globalThis.requestAnimationFrame;
  globalThis.requestAnimationFrame = (frame) => {
    globalThis.seen.frames++;
    return request(frame);
  };
  const look = () => {
    if (!document.querySelector('button')) request(look);
    // The frame that holds it is on the screen when the next task runs.
    else
      setTimeout(() => {
        globalThis.seen.touchable = performance.now();
      });
  };
  request(look);
}
