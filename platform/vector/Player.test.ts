import { effect } from '@preact/signals';
import { beforeEach, expect, test, vi } from 'vitest';
import { after, now } from '../clock.ts';
import { ManualTime } from '../testing/manualTime.ts';
import { Player, preload } from './Player.ts';

let time: ManualTime;
beforeEach(async () => {
  time = new ManualTime(0);
  await preload('gift_box');
});

const rewards = ['Reward_01', 'Reward_02', 'Reward_03'];

/** Where the rewards are, in whole units. */
function places(player: Player) {
  return rewards.map((name) => {
    const { x = 0, y = 0, scaleX = 0 } = player.node(name) ?? {};
    return [Math.round(x), Math.round(y), Math.round(scaleX * 100)];
  });
}

function placesAt(name: string, moment: number) {
  const player = new Player('gift_box');
  player.apply(name, moment);
  return places(player);
}

test('an animation plays once, ends in step with a timer of its length, and holds its last frame', async () => {
  const player = new Player('assets/animations/gift_box.flr');
  const ends: string[] = [];
  player.play('Reward_02').then((isWhole) => ends.push(`${isWhole} ${now()}`));
  after(player.length('Reward_02'), () => ends.push(`timer ${now()}`));
  await time.advance(480);
  expect(places(player)).toEqual(placesAt('Reward_02', 480));
  await time.advance(2000);
  expect(ends).toEqual(['timer 950', 'true 950']);
  expect(time.isFrameRequested).toBe(false);
  expect(places(player)).toEqual(placesAt('Reward_02_Static', 0));
});

test('a loop goes on from its offset until it is stopped, and then stands where it was', async () => {
  const player = new Player('gift_box.flr');
  const whole = player.play('Reward_03', { loop: true, from: 900 });
  player.onFrame = () => true; // where nobody looks, a loop alone asks for no frames
  await time.advance(290);
  expect(places(player)).toEqual(placesAt('Reward_03', 200));
  player.stop('Reward_03');
  await time.advance(100);
  expect(places(player)).toEqual(placesAt('Reward_03', 200));
  expect(await whole).toBe(false);
});

test('animations play beside each other when they are added, and from the beginning when they are not', async () => {
  const player = new Player('gift_box');
  player.play('Gift_Box_Red');
  await time.advance(300);
  player.play('Reward_02', { add: true });
  await time.advance(1000);
  expect(player.node('lid')).toMatchObject({ opacity: 0 });
  expect(places(player)).toEqual(placesAt('Reward_02_Static', 0));
  player.play('Gift_Box_Red_Static');
  expect(player.node('lid')).toMatchObject({ opacity: 1 });
  expect(places(player)).toEqual(placesAt('Gift_Box_Red_Static', 0));
});

test('a mix moves part of the way, and whoever reads a node follows it', async () => {
  const player = new Player('gift_box');
  const seen: (number | undefined)[] = [];
  const end = effect(() => void seen.push(player.node('Reward_01')?.x));
  player.setNode('Reward_01', { x: 100 });
  player.apply('Reward_02_Static', 0, 0.5);
  await time.advance(20);
  player.setNode('Reward_01', { x: 400 });
  await time.advance(20);
  end();
  expect(seen).toEqual([720, (100 + 530) / 2, 400]);
});

test('what is asked before a file is read is done in its order afterwards', async () => {
  const player = new Player('new_tag');
  const cut = player.play('New_Notif_Red');
  const whole = player.play('New_Notif_Blue');
  expect(await cut).toBe(false);
  await preload('new_tag');
  await time.advance(player.length('New_Notif_Blue'));
  expect(player.length('New_Notif_Blue')).toBeGreaterThan(0);
  expect(await whole).toBe(true);
});

test('a missing file shows nothing and ends at once, as does a missing animation', async () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const player = new Player('no such file');
  expect(await player.play('Any')).toBe(true);
  player.setNode('any', { x: 1 });
  player.apply('Any', 100);
  expect(player.node('any')).toBeUndefined();
  expect(await new Player('gift_box').play('No such animation')).toBe(true);
  expect(warn).toHaveBeenCalledOnce();
  warn.mockRestore();
});
