import { signal } from '@preact/signals';
import { expect, test } from 'vitest';
import { show } from '../testing/views.tsx';
import { Fitted } from './effects.tsx';
import { Outline } from './Outline.tsx';
import { circle, cutOut, lane } from './shapes.ts';

test('one touches through holes, which follow what they are made from, and nowhere else', async () => {
  const radius = signal(20);
  const holes = () => [circle({ x: 50, y: 50 }, radius.value), lane({ x: 50, y: 200 }, { x: 150, y: 300 }, 40)];
  await show(<div id="cover" style="position: absolute; inset: 0" ref={cutOut(holes)} />);
  const isOpen = (x: number, y: number) => document.elementFromPoint(x, y)?.id !== 'cover';
  expect([isOpen(50, 50), isOpen(75, 50), isOpen(100, 250), isOpen(130, 250), isOpen(40, 190)]).toEqual([
    true,
    false,
    true,
    false,
    true,
  ]);
  radius.value = 30;
  expect(isOpen(75, 50)).toBe(true);
});

test('too much text shrinks as a whole into its place, a little stays as it is', async () => {
  const place = 'width: 100px; height: 40px; position: absolute';
  await show(
    [150, 50].map((width) => (
      <div key={width} style={place}>
        <Fitted>
          <p style={`width: ${width}px; height: 20px; margin: 0`} />
        </Fitted>
      </div>
    )),
  );
  const shown = [...document.querySelectorAll('p')].map((text) => text.getBoundingClientRect());
  expect(shown.map(({ x, width }) => [x, width].map(Math.round))).toEqual([
    [0, 100],
    [25, 50],
  ]);
});

test('a panel takes the place that its class gives it, and cuts its children off at its outline', async () => {
  const half = [
    [0, 0],
    [1, 0],
    [0, 1],
  ];
  await show(
    <>
      <style>{'.corner { position: absolute; right: 0; width: 100px; height: 50px }'}</style>
      <Outline class="corner" shape={half} fill="red" shadow="0 4px 4px #000" isClipped>
        <button type="button" style="position: absolute; inset: 0" />
      </Outline>
    </>,
  );
  const { left, top, right } = document.querySelector('.corner')?.getBoundingClientRect() ?? new DOMRect();
  expect(right).toBe(innerWidth);
  expect(document.elementFromPoint(left + 20, top + 10)?.tagName).toBe('BUTTON');
  expect(document.elementFromPoint(left + 90, top + 40)?.tagName).not.toBe('BUTTON');
});
