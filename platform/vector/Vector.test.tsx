import { render } from 'preact';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { afterFrame, onFrame } from '../clock.ts';
import { ManualTime } from '../testing/manualTime.ts';
import { Player, paintAhead, preload } from './Player.ts';
import { Vector } from './Vector.tsx';

let page: HTMLElement;
let time: ManualTime;
beforeEach(async () => {
  time = new ManualTime(0);
  page = document.body.appendChild(document.createElement('div'));
  page.style.cssText = 'width: 200px; height: 200px; display: grid';
  await preload('gift_box');
});
afterEach(() => {
  render(null, page);
  page.remove();
});

/** How wide the picture on the page is, and how much of it is painted, in parts of a hundred. */
async function look(): Promise<{ width: number; painted: number }> {
  const shown = page.querySelector('canvas');
  const picture = shown && (await createImageBitmap(shown));
  const canvas = new OffscreenCanvas(picture?.width ?? 1, picture?.height ?? 1);
  const context = canvas.getContext('2d');
  if (picture) context?.drawImage(picture, 0, 0);
  const data = context?.getImageData(0, 0, canvas.width, canvas.height).data ?? [];
  const painted = Math.round((data.filter((value, i) => i % 4 === 3 && value > 0).length / data.length) * 400);
  return { width: canvas.width, painted };
}

/** Lets time go on until the picture is this wide and shows something. */
async function see(width: number): Promise<void> {
  await expect
    .poll(async () => {
      await time.advance(100);
      const picture = await look();
      return picture.painted > 5 && picture.width;
    })
    .toBe(width);
}

test('it shows what it plays, as sharp as its parents make it large, and then rests', async () => {
  render(<Vector name="gift_box.flr" animation="Gift_Box_Purple_Nudge" />, page);
  await see(200 * devicePixelRatio);
  page.style.transform = 'scale(3)';
  afterFrame(() => {}); // of whatever enlarges it
  await see(600 * devicePixelRatio);
  await expect.poll(() => time.advance(300).then(() => time.isFrameRequested)).toBe(false);
});

test('pictures are painted ahead once nothing moves, and not again when they are shown', async () => {
  const painted = vi.spyOn(HTMLImageElement.prototype, 'decode');
  await preload('star_burst');
  const stop = onFrame(() => {});
  paintAhead('star_burst', (200 / 450) * devicePixelRatio);
  await time.advance(1000);
  expect(painted).not.toHaveBeenCalled();
  stop();
  await time.advance(1000);
  expect(painted).toHaveBeenCalledOnce();
  render(<Vector name="star_burst" animation="Star_Burst_Effect" />, page);
  await see(200 * devicePixelRatio);
  expect(painted).toHaveBeenCalledOnce();
  painted.mockRestore();
});

test('what is seen is painted in one go, also where timers hardly get a turn', async () => {
  const read = vi.spyOn(DOMParser.prototype, 'parseFromString');
  const painted = vi.spyOn(HTMLImageElement.prototype, 'decode');
  await preload('outro_tree');
  time.wakeAt = () => () => {};
  render(<Vector name="outro_tree" animation="Tree_Animation_Idle" />, page);
  await expect.poll(() => time.advance(0).then(() => read.mock.calls.length)).toBeGreaterThan(0);
  expect(painted).toHaveBeenCalledOnce();
  read.mockRestore();
  painted.mockRestore();
});

test('a view that comes late shows where its player stands', async () => {
  const player = new Player('gift_box');
  render(<Vector name="gift_box" animation="Gift_Box_Red" player={player} />, page);
  render(null, page);
  await time.advance(3000);
  render(<Vector name="gift_box" player={player} />, page);
  await see(200 * devicePixelRatio);
  expect(player.node('lid')).toMatchObject({ opacity: 0 });
});

test.each([
  { state: 'covered', name: 'visibility', value: 'hidden' },
  { state: 'blurred', name: '--stands-still', value: '1' },
])('a loop on a $state page asks for no frames, and goes on when the page is seen again', async ({ name, value }) => {
  const player = new Player('rays');
  render(<Vector name="rays" animation="Rays_Animation" player={player} />, page);
  const isMoving = () => time.advance(300).then(() => time.isFrameRequested);
  await expect.poll(isMoving).toBe(true);
  page.style.setProperty(name, value);
  await expect.poll(isMoving).toBe(false);
  page.style.removeProperty(name);
  afterFrame(() => {}); // of whatever uncovers it
  await expect.poll(isMoving).toBe(true);
});
