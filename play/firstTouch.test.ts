import { expect, inject, onTestFinished, test } from 'vitest';
import { Phone } from './Phone.ts';
import { Player, savedOn } from './Player.ts';

const now = '2027-01-08T10:00';

/** The browser reads no sound before a touch, as on some phones. The page's title says when a touch can allow sounds. */
function waitForTouch(): void {
  const { addEventListener } = HTMLMediaElement.prototype;
  HTMLMediaElement.prototype.addEventListener = function (type: string, ...more: [EventListener]) {
    if (type !== 'loadeddata') addEventListener.call(this, type, ...more);
  };
  window.AudioContext = class extends AudioContext {
    constructor() {
      super();
      document.title = 'can sound';
    }
  };
}

test('the first touch in the puzzle lets the game sound, also where nothing is read before it', async () => {
  const files = savedOn(25, Date.parse(now));
  const phone = await Phone.open({ built: inject('built'), now, isStill: true, files, script: waitForTouch });
  onTestFinished(() => phone.close());
  await phone.restart();
  await phone.waitUntil('the puzzle can be touched', () => new Player(phone).isAtLetters());
  await phone.page.touchscreen.tap(180, 400);
  expect(await phone.page.title()).toBe('can sound');
});
