import { expect, test } from 'vitest';
import * as frame from '../../../../platform/frame.ts';
import { frames, lift, middleOf, press } from '../../../../platform/testing/views.tsx';
import { showInGame } from '../../../testing/showInGame.tsx';
import * as FramesLogic from '../FramesLogic/index.ts';
import { FramesScrollController } from './FramesScrollController.ts';
import { FramesScrollList } from './FramesScrollList.tsx';

test('tokens stand between the frames that they have won and those to come, if any are known', async () => {
  const placeOf = (tokens: number) => new FramesScrollController({ tokens }).place();
  await showInGame(<FramesScrollList controller={new FramesScrollController({ tokens: 7 })} />);
  expect([frame.element().textContent, placeOf(7)]).toEqual(['07', 165]);
  FramesLogic.init();
  await expect.poll(() => FramesLogic.frameCosts).toHaveLength(20);
  // The first frame costs 10, the second 20; no token leads beyond the last one.
  expect([0, 10, 15, 999].map(placeOf)).toEqual([165, 690, 952.5, 165 + 20 * 525]);
});

test('whoever taps on beside the middle comes one frame further each time', async () => {
  FramesLogic.init();
  await expect.poll(() => FramesLogic.frameCosts).toHaveLength(20);
  const controller = new FramesScrollController({ tokens: 0 });
  const { time } = await showInGame(<FramesScrollList controller={controller} />);
  // The list has measured itself.
  await frames(2);
  await time.advance(100);
  const [first, second] = frame.element().querySelectorAll('img');
  const place = middleOf(second as Element);
  const width = place.x - middleOf(first as Element).x;
  for (const passed of [1, 2]) {
    await press(place);
    await lift();
    await time.advance(550);
    await frames(2);
    expect(Math.round(controller.scroll.offset / width)).toBe(passed);
  }
});
