import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import * as frame from './frame.ts';
import { centerOf, cornerOf, sizeOf } from './measure.ts';
import type { Point } from './motion/tweens.ts';
import { find, lift, press, show } from './testing/views.tsx';
import { tap } from './touch.ts';
import { ViewKey } from './ViewKey.ts';

const near = ({ x, y }: Point) => ({ x: Math.round(x * 10) / 10, y: Math.round(y * 10) / 10 });

test('views are measured inside the phone frame, through parents that scale and turn them', async () => {
  const key = new ViewKey('tile');
  const touches: Point[] = [];
  await show(
    <div style="position: absolute; left: 100px; top: 200px; width: 80px; transform: rotate(90deg); scale: 2">
      <div ref={key.ref} style="width: 40.5px; height: 20px">
        <div ref={tap({ down: ({ local }) => touches.push(near(local)) })} style="height: 100%" />
      </div>
    </div>,
    { width: 1000, height: 780 },
  );
  // The parent turns around (140, 210): what was left and up of it is now up and right of it.
  expect(frame.size.value).toEqual({ width: 360, height: 780 });
  expect(sizeOf(key)).toEqual({ width: 40.5, height: 20 });
  expect(near(cornerOf(key))).toEqual({ x: 160, y: 130 });
  expect(near(centerOf(key))).toEqual({ x: 140, y: 170.5 });
  await press({ x: 150, y: 150 });
  await lift();
  expect(touches).toEqual([{ x: 10, y: 5 }]);

  find('tile').remove();
  expect(cornerOf(key)).toEqual({ x: 0, y: 0 });
});

test('of two views with one key the newer is measured, and the older again when that has gone', async () => {
  const key = new ViewKey('coins');
  await show(<div ref={key.ref} style="height: 10px" />);
  const newer = document.createElement('div');
  newer.style.height = '20px';
  frame.element().append(newer);
  const end = key.ref(newer);
  expect(sizeOf(key).height).toBe(20);
  end();
  expect(sizeOf(key).height).toBe(10);
});

test('the frame fills a window that is higher than wide, and keeps its size above the keyboard', async () => {
  await show(<input />, { width: 600, height: 800 });
  document.querySelector('input')?.focus();
  await page.viewport(600, 500);
  await expect.poll(() => frame.keyboardHeight.value).toBe(300);
  expect([frame.size.value, frame.isTablet()]).toEqual([{ width: 600, height: 800 }, true]);
  document.querySelector('input')?.blur();
  await page.viewport(600, 900);
  await expect.poll(() => frame.size.value.height).toBe(900);
  expect(frame.keyboardHeight.value).toBe(0);
});

test('a notch that the device tells of only after the start is measured, too', async () => {
  await show();
  // As the safe area would, which no test can set.
  frame.element().style.paddingTop = '47px';
  await expect.poll(() => frame.insets.value.top).toBe(47);
});
