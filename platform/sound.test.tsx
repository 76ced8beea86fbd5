import { expect, test, vi } from 'vitest';
import { cdp, userEvent } from 'vitest/browser';
import { isAllowed, loadEffect, loadMusic, skipSilence } from './sound.ts';

/** A WAV file with half a second of one tone; the header's texts are written as numbers. */
function beep(): string {
  const samples = Int16Array.from({ length: 4000 }, (_, i) => 3000 * Math.sin(i / 3));
  const size = samples.byteLength;
  const format = [0x45564157, 0x20746d66, 16, 0x10001, 8000, 16000, 0x100002];
  const header = Uint32Array.of(0x46464952, 36 + size, ...format, 0x61746164, size);
  return URL.createObjectURL(new Blob([header, samples], { type: 'audio/wav' }));
}

// Another test may have touched the page that this one is a frame of, and the browser doesn't forget it.
const isTouched = top?.navigator.userActivation.hasBeenActive === true;

test.skipIf(isTouched)('refuses at once before the first touch, and sounds after it', async () => {
  const effect = await loadEffect(beep());
  expect(isAllowed.value).toBe(false);
  await expect(effect.play()).rejects.toThrow('touch');
  await userEvent.click(document.body);
  await effect.play();
  await effect.ended;
  expect(isAllowed.value).toBe(true);
});

test('music that was stopped while it loaded plays on when it is begun again', async () => {
  await userEvent.click(document.body);
  const music = await loadMusic(beep());
  const first = music.play();
  music.stop();
  const second = music.play();
  await expect(first).rejects.toThrow();
  await second;
  expect(music.isPlaying).toBe(true);
  music.pause();
  expect(music.isPlaying).toBe(false);
});

test('music that the network has failed sounds once it can be had', async () => {
  await userEvent.click(document.body);
  const block = (urls: string[]) => cdp().send('Network.setBlockedURLs', { urls });
  await cdp().send('Network.enable');
  await block(['*llp_bgm*']);
  const music = await loadMusic('/assets/sounds/llp_bgm.mp3');
  await expect(music.play()).rejects.toThrow();
  expect(music.isPlaying).toBe(false);
  await block([]);
  await music.play();
  expect(music.isPlaying).toBe(true);
  music.stop();
});

test('effects begin behind the silence that a browser leaves at the beginning of an mp3', async () => {
  await userEvent.click(document.body);
  const start = vi.spyOn(AudioBufferSourceNode.prototype, 'start');
  for (const [length, beginning] of [
    [0.5, 0],
    [0.475, 0.025],
  ] as const) {
    await skipSilence(beep(), length);
    await (await loadEffect(beep())).play();
    expect(start).toHaveBeenLastCalledWith(0, beginning);
  }
});
