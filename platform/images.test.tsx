import { render } from 'preact';
import { afterEach, expect, test, vi } from 'vitest';
import './base.css';
import * as frame from './frame.ts';
import { RemoteImage } from './images.tsx';
import { addressOf } from './remoteImage.ts';
import { ManualTime } from './testing/manualTime.ts';
import { frames } from './testing/views.tsx';

const drawing = (color: string) =>
  new Blob(
    [`<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 9 9"><path fill="${color}" d="M0 0h9v9H0z"/></svg>`],
    {
      type: 'image/svg+xml',
    },
  );

/** Asks a cache of its own, as the next visit does. */
async function visit(url: string): Promise<Blob | undefined> {
  const cache = new Worker(new URL('./pictureCache.ts', import.meta.url), { type: 'module' });
  const { port1, port2 } = new MessageChannel();
  cache.postMessage(url, [port2]);
  const picture = await new Promise<Blob | undefined>((resolve) => {
    port1.onmessage = ({ data }) => resolve(data);
  });
  cache.terminate();
  return picture;
}

test('keeps a picture for the next visit, when it can no longer be had', async () => {
  let url = '';
  // A page that has only just closed may still hold the files: the pictures of the visits until then are not kept.
  const visitTwice = async () => {
    url = URL.createObjectURL(drawing('red'));
    expect(await (await visit(url))?.text()).toContain('red');
    URL.revokeObjectURL(url);
    return visit(url);
  };
  await expect.poll(async () => (await visitTwice())?.type).toBe('image/svg+xml');
  expect(await (await visit(url))?.text()).toContain('red');
  expect(await visit(`${url}x`)).toBeUndefined();
});

test('keeps nothing that is no picture', async () => {
  const url = URL.createObjectURL(new Blob(['<h1>Log in to this network</h1>'], { type: 'image/png' }));
  expect(await visit(url)).toBeUndefined();
});

const stage = document.createElement('div');
document.body.append(stage);
afterEach(() => render(null, stage));

test('shows a picture also where the cache itself can not be loaded', async () => {
  class LostWorker extends Worker {
    constructor() {
      super('/no-such-worker.js', { type: 'module' });
    }
  }
  vi.stubGlobal('Worker', LostWorker);
  render(<RemoteImage url={URL.createObjectURL(drawing('blue'))} fallback="" />, stage);
  await expect.poll(() => stage.querySelectorAll('svg').length).toBe(0);
  vi.unstubAllGlobals();
});

test('shows a ring, then the picture, or an icon in its place', async () => {
  const [url, icon] = [URL.createObjectURL(drawing('green')), URL.createObjectURL(drawing('gray'))];
  render(
    <>
      <RemoteImage url={url} fallback={icon} />
      <RemoteImage url="/no-such-picture.png" fallback={icon} />
    </>,
    stage,
  );
  expect(stage.querySelectorAll('svg')).toHaveLength(2);
  await expect.poll(() => stage.querySelectorAll('svg').length).toBe(0);
  const [picture, fallback] = [...stage.querySelectorAll('img')].map((image) => image.src);
  expect(picture).toMatch(/^blob:/);
  expect(picture).not.toBe(icon);
  expect(fallback).toBe(icon);
});

test("a picture that can't be had is asked for again after a while, by itself and not with each drawing", async () => {
  const time = new ManualTime(0);
  const url = URL.createObjectURL(drawing('red'));
  URL.revokeObjectURL(url);
  const drawn: string[] = [];
  const Face = () => {
    drawn.push(addressOf(url).value);
    return null;
  };
  render(<Face />, stage);
  await expect.poll(() => drawn.length).toBe(2);
  const [, nothing] = drawn;
  await time.advance(59_000);
  render(<Face key="another" />, stage);
  await frames(3);
  expect(drawn).toEqual(['', nothing, nothing]);
  const asked = vi.spyOn(Worker.prototype, 'postMessage');
  await time.advance(1000);
  await frames(3);
  expect(asked).toHaveBeenCalledOnce();
  render(<Face key="next" />, stage);
  render(<Face key="last" />, stage);
  expect(asked).toHaveBeenCalledOnce();
  asked.mockRestore();
});

test("leaves the place of a picture empty that can't be had, and asks for it again until one is there", async () => {
  const time = new ManualTime(0);
  const end = frame.attach(document.body);
  const picture = new Image();
  const fail = vi.fn();
  picture.onerror = fail;
  frame.element().append(picture);
  picture.src = '/no-such-picture.png';
  await expect.poll(() => getComputedStyle(picture).visibility).toBe('hidden');
  await time.advance(5000);
  await expect.poll(() => fail.mock.calls.length).toBe(2);
  picture.src = URL.createObjectURL(drawing('green'));
  await expect.poll(() => getComputedStyle(picture).visibility).toBe('visible');
  end();
});
