import { expect, test } from 'vitest';
import { find, lift, middleOf, move, press, tap } from '../../../../platform/testing/views.tsx';
import { showInGame } from '../../../testing/showInGame.tsx';
import { AnimatedButtonV2 } from './AnimatedButtonV2.tsx';

async function showButton(enabled: boolean) {
  let taps = 0;
  const { time } = await showInGame(
    <AnimatedButtonV2 name="button" enabled={enabled} onTap={() => taps++}>
      <div style="width: 100px; height: 100px" />
    </AnimatedButtonV2>,
  );
  /** How often it has acted after so many milliseconds. */
  const after = async (ms: number) => {
    await time.advance(ms);
    return taps;
  };
  return after;
}

test('a button acts once it has grown and shrunk again, and not when the finger has slid off', async () => {
  const after = await showButton(true);
  const button = find('button');
  await tap(button);
  expect(await after(300)).toBe(0);
  await tap(button);
  expect(await after(30)).toBe(1);
  expect(await after(1000)).toBe(1);
  await press(middleOf(button));
  await move({ x: 300, y: 600 });
  await lift();
  expect(await after(1000)).toBe(1);
});

test('one that doesn’t move acts at once', async () => {
  const after = await showButton(false);
  await tap(find('button'));
  expect(await after(0)).toBe(1);
});
