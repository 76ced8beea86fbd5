import { effect } from '@preact/signals';
import { beforeEach, expect, test, vi } from 'vitest';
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

test('an animation plays once and holds its last frame', async () => {
  const player = new Player('assets/animations/gift_box.flr');
  player.play('Reward_02');
  await time.advance(480);
  expect(places(player)).toEqual(placesAt('Reward_02', 480));
  await time.advance(2000);
  expect(time.isFrameRequested).toBe(false);
  expect(places(player)).toEqual(placesAt('Reward_02_Static', 0));
});

test('what was repeated slows down before it rests', async () => {
  await preload('rays');
  const player = new Player('rays');
  const angles = [14_000, 14_500, 15_000, 15_500, 16_000, 16_500, 17_000, 17_500].map((from) => {
    player.play('Rays_Only_Animation', { from });
    return player.node('wide')?.rotation ?? 0;
  });
  const turns = angles.slice(1).map((angle, i) => angle - angles[i]);
  expect(turns.map((turn) => Math.round(10 * turn))).toEqual([25, 25, 22, 16, 9, 3, 0]);
});

test('it goes on from its offset until it is stopped, and then stands where it was', async () => {
  const player = new Player('gift_box.flr');
  player.play('Reward_03', { from: 100 });
  await time.advance(200);
  player.stop();
  await time.advance(100);
  expect(places(player)).toEqual(placesAt('Reward_03', 300));
});

test('the next animation begins from the file as it is, and whoever reads a node follows it', async () => {
  const player = new Player('gift_box');
  const seen: (number | undefined)[] = [];
  const end = effect(() => void seen.push(player.node('lid')?.opacity));
  player.play('Gift_Box_Red');
  await time.advance(3000);
  player.play('Gift_Box_Red_Static');
  await time.advance(20);
  end();
  expect([seen[0], Math.min(...seen.map(Number)), seen.at(-1)]).toEqual([1, 0, 1]);
});

test('animations run side by side, each to its own end, and nodes stay hidden that none shows', async () => {
  const player = new Player('gift_box');
  player.play('Reward_03');
  player.setOpacity('Reward_01', 0);
  await time.advance(200);
  player.play('Gift_Box_Red', { besides: true });
  await time.advance(100);
  expect(places(player)).toEqual(placesAt('Reward_03', 300));
  expect(player.node('Reward_01')?.opacity).toBe(0);
  await time.advance(3000);
  expect(time.isFrameRequested).toBe(false);
  expect(places(player)).toEqual(placesAt('Reward_03', 3300));
  expect(player.node('lid')?.opacity).toBe(0);
});

test('what is asked before a file is read is done afterwards', async () => {
  new Player('treasure_chest_animation').play('Treasure_Chest_01');
  expect(time.isFrameRequested).toBe(false);
  await preload('treasure_chest_animation');
  await time.advance(20);
  expect(time.isFrameRequested).toBe(true);
});

test('a missing file shows nothing, as does a missing animation', async () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const player = new Player('no such file');
  player.play('Any');
  await preload('no such file');
  new Player('gift_box').play('No such animation');
  await time.advance(20);
  expect(player.node('any')).toBeUndefined();
  expect(time.isFrameRequested).toBe(false);
  expect(warn).toHaveBeenCalledOnce();
  warn.mockRestore();
});
