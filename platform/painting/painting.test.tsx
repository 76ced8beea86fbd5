import { signal } from '@preact/signals';
import { render } from 'preact';
import { afterEach, beforeEach, expect, test } from 'vitest';
import { ManualTime } from '../testing/manualTime.ts';
import { frames } from '../testing/views.tsx';
import { Drawing } from './Drawing.tsx';
import { Fitted } from './effects.tsx';
import { Outline } from './Outline.tsx';
import { circle, cutOut, lane } from './shapes.ts';

let page: HTMLElement;
let time: ManualTime;
beforeEach(() => {
  time = new ManualTime(0);
  page = document.body.appendChild(document.createElement('div'));
  page.style.cssText = 'position: fixed; inset: 0';
});
afterEach(() => {
  render(null, page);
  page.remove();
});

test('a drawing is made once for all changes of a frame, and rests when nothing that it reads changes', async () => {
  const [x, y, other] = [signal(1), signal(1), signal(1)];
  const drawn: string[] = [];
  const paint = (_: unknown, { width }: { width: number }) => void drawn.push(`${x.value} ${y.value} in ${width}`);
  render(
    <div style="width: 50.5px; height: 20px; display: grid">
      <Drawing paint={paint} />
    </div>,
    page,
  );
  await frames();
  await time.advance(20);
  drawn.length = 0;
  x.value = 2;
  y.value = 2;
  x.value = 3;
  await time.advance(20);
  y.value = 4;
  await time.advance(20);
  other.value = 5;
  await time.advance(20);
  expect(drawn).toEqual(['3 2 in 50.5', '3 4 in 50.5']);
  expect(time.isFrameRequested).toBe(false);
});

test('one touches through holes, which follow what they are made from, and nowhere else', () => {
  const radius = signal(20);
  const holes = () => [circle({ x: 50, y: 50 }, radius.value), lane({ x: 50, y: 200 }, { x: 150, y: 300 }, 40)];
  render(<div id="cover" style="position: absolute; inset: 0" ref={cutOut(holes)} />, page);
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
  render(
    [150, 50].map((width) => (
      <div key={width} style={place}>
        <Fitted>
          <p style={`width: ${width}px; height: 20px; margin: 0`} />
        </Fitted>
      </div>
    )),
    page,
  );
  await frames();
  const shown = [...page.querySelectorAll('p')].map((text) => text.getBoundingClientRect());
  expect(shown.map(({ x, width }) => [x, width].map(Math.round))).toEqual([
    [0, 100],
    [25, 50],
  ]);
});

test('a panel takes the place that its class gives it, and cuts its children off at its outline', () => {
  const half = [
    [0, 0],
    [1, 0],
    [0, 1],
  ];
  const style = document.createElement('style');
  style.textContent = '.corner { position: absolute; right: 0; width: 100px; height: 50px }';
  page.append(style);
  render(
    <Outline class="corner" shape={half} fill="red" shadow="0 4px 4px #000" isClipped>
      <button type="button" style="position: absolute; inset: 0" />
    </Outline>,
    page.appendChild(document.createElement('div')),
  );
  const { left, top, right } = page.querySelector('.corner')?.getBoundingClientRect() ?? new DOMRect();
  expect(right).toBe(innerWidth);
  expect(document.elementFromPoint(left + 20, top + 10)?.tagName).toBe('BUTTON');
  expect(document.elementFromPoint(left + 90, top + 40)?.tagName).not.toBe('BUTTON');
});
