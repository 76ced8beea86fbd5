import { expect, test } from 'vitest';
import { startGame } from '../testing/startGame.ts';

test('lengths follow the smaller side of the design that is on the screen', async () => {
  const { Config, Positioning } = await startGame();
  const frame = await import('../../platform/frame.ts');
  frame.size.value = { width: 360, height: 800 };
  frame.insets.value = { top: 40, right: 20, bottom: 0, left: 20 };
  expect(Positioning.getDefaultWidthDim(1440)).toBe(320);
  Config.isFlutterGame.value = true;
  expect(Positioning.getDefaultHeightDim(3120)).toBeCloseTo(800);
  const closeHelp = Positioning.useShortDesign();
  const closeVideo = Positioning.useShortDesign();
  closeHelp();
  closeHelp();
  expect([Positioning.getValueInPixel(40), Positioning.getValueInPixel(-50)]).toEqual([10, -15.625]);
  closeVideo();
  expect(Positioning.getDefaultHeightDim(3120)).toBeCloseTo(800);
});

test('the notch is as high as the device has ever said, once the first screen has asked for it', async () => {
  const { Positioning } = await startGame();
  const frame = await import('../../platform/frame.ts');
  const heights = [0, 47, 0].map((top) => {
    frame.insets.value = { top, right: 0, bottom: 0, left: 0 };
    return [Positioning.checkAndSetPaddingNotch(), Positioning.paddingNotch.value];
  });
  expect(heights).toEqual([
    [true, 0],
    [false, 47],
    [false, 47],
  ]);
});

test.each([
  { platform: 'android', padding: 57.5 },
  { platform: 'ios', padding: 50 },
] as const)('a top bar leaves $padding pixels free below a notch of 50 on $platform', async ({ platform, padding }) => {
  const { Positioning } = await startGame({ settings: { platform } });
  const frame = await import('../../platform/frame.ts');
  frame.size.value = { width: 360, height: 780 };
  expect(Positioning.getTopPadding()).toBe(30);
  Positioning.paddingNotch.value = 50;
  expect(Positioning.getTopPadding()).toBe(padding);
});
