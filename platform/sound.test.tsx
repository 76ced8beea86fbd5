import { afterEach, expect, test } from 'vitest';
import { userEvent } from 'vitest/browser';
import { isAllowed, load, type Sound } from './sound.ts';

/** Long enough for a busy machine to stop it in the middle. */
const SECONDS = 1.2;
const url = beep();

/** A WAV file with one tone; the header's texts are written as numbers. */
function beep(): string {
  const samples = Int16Array.from({ length: 8000 * SECONDS }, (_, i) => 3000 * Math.sin(i / 3));
  const size = samples.byteLength;
  const format = [0x45564157, 0x20746d66, 16, 0x10001, 8000, 16000, 0x100002];
  const header = Uint32Array.of(0x46464952, 36 + size, ...format, 0x61746164, size);
  return URL.createObjectURL(new Blob([header, samples], { type: 'audio/wav' }));
}

let sound: Sound;
afterEach(() => sound.dispose());

async function timeToEnd(of: Sound): Promise<number> {
  const start = performance.now();
  await new Promise<void>((resolve) => of.onEnd(resolve));
  return performance.now() - start;
}

// Another test may have touched the page that this one is a frame of, and the browser doesn't forget it.
const isTouched = top?.navigator.userActivation.hasBeenActive === true;

test.skipIf(isTouched)('refuses at once before the first touch, and sounds after it', async () => {
  sound = await load(url);
  expect(isAllowed.value).toBe(false);
  await expect(sound.play()).rejects.toThrow('touch');
  expect(sound.state).toBe('idle');
  await userEvent.click(document.body);
  await sound.play();
  expect(await timeToEnd(sound)).toBeGreaterThan(SECONDS * 800);
  expect(isAllowed.value).toBe(true);
  expect(sound.state).toBe('ended');
});

test.each([{ track: false }, { track: true }])('goes on where it was paused (%o)', async (options) => {
  sound = await load(url, options);
  await sound.play();
  await new Promise((resolve) => setTimeout(resolve, SECONDS * 400));
  sound.pause();
  await new Promise((resolve) => setTimeout(resolve, SECONDS * 800));
  expect(sound.state).toBe('paused');
  await sound.play();
  expect(await timeToEnd(sound)).toBeLessThan(SECONDS * 950);
});
