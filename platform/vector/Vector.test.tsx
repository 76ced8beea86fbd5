import { render } from 'preact';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { afterFrame } from '../clock.ts';
import { ManualTime } from '../testing/manualTime.ts';
import { Player, preload } from './Player.ts';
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

/** How much of the canvas is painted, in parts of a hundred. */
function painted(): number {
  const canvas = page.querySelector('canvas');
  const data = canvas?.getContext('2d')?.getImageData(0, 0, canvas.width, canvas.height).data ?? [];
  return Math.round((data.filter((value, i) => i % 4 === 3 && value > 0).length / data.length) * 400);
}

test('it shows what it plays, tells the end, and keeps its sharpness when a parent grows', async () => {
  const player = new Player();
  player.isFollowed = true; // so the page can read what is painted
  const ended = vi.fn();
  render(<Vector name="gift_box.flr" animation="Gift_Box_Purple_Nudge" player={player} onEnd={ended} />, page);
  await expect.poll(() => time.advance(1).then(painted)).toBeGreaterThan(5);
  expect(page.querySelector('canvas')?.width).toBe(200 * devicePixelRatio);
  expect(ended).not.toHaveBeenCalled();
  await time.advance(1000);
  expect(ended).toHaveBeenCalledOnce();

  page.style.transform = 'scale(3)';
  player.setNode('gift_box_node', { x: 1 });
  await time.advance(300);
  expect(page.querySelector('canvas')?.width).toBe(600 * devicePixelRatio);
  await expect.poll(() => time.advance(300).then(() => time.isFrameRequested)).toBe(false);
});

test('a view that goes away takes nothing with it, and one that comes with the player shows where it stands', async () => {
  const player = new Player('gift_box');
  player.isFollowed = true;
  const ended = vi.fn();
  render(<Vector name="gift_box" animation="Gift_Box_Red" player={player} onEnd={ended} />, page);
  render(null, page);
  await time.advance(2000);
  expect(ended).not.toHaveBeenCalled();
  render(<Vector name="gift_box" player={player} />, page);
  await expect.poll(() => time.advance(1).then(painted)).toBeGreaterThan(5);
  expect(player.node('lid')).toMatchObject({ opacity: 0 });
});

test('a loop on a covered page asks for no frames, and goes on when the page is seen again', async () => {
  const player = new Player('rays');
  render(<Vector name="rays" animation="Rays_Animation" player={player} />, page);
  const isMoving = () => time.advance(300).then(() => time.isFrameRequested);
  await expect.poll(isMoving).toBe(true);
  page.style.visibility = 'hidden';
  await expect.poll(isMoving).toBe(false);
  page.style.visibility = 'visible';
  afterFrame(() => {}); // of whatever uncovers it
  await expect.poll(isMoving).toBe(true);
});
