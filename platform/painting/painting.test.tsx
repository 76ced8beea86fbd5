import { signal } from '@preact/signals';
import { render } from 'preact';
import { afterEach, beforeEach, expect, test } from 'vitest';
import { frames } from '../testing/views.tsx';
import { Fitted } from './effects.tsx';
import { Outline } from './Outline.tsx';
import { cutOut, lane } from './shapes.ts';

let page: HTMLElement;
beforeEach(() => {
  page = document.body.appendChild(document.createElement('div'));
  page.style.cssText = 'position: fixed; inset: 0';
});
afterEach(() => {
  render(null, page);
  page.remove();
});

test('one touches through holes, which follow what they are made from, and nowhere else', () => {
  const end = signal(50);
  const holes = () => [
    lane({ x: 50, y: 50 }, { x: end.value, y: 50 }, 40),
    lane({ x: 50, y: 200 }, { x: 150, y: 300 }, 40),
  ];
  render(<div id="cover" style="position: absolute; inset: 0" ref={cutOut(holes)} />, page);
  const isOpen = (x: number, y: number) => document.elementFromPoint(x, y)?.id !== 'cover';
  expect([isOpen(50, 50), isOpen(75, 50), isOpen(100, 250), isOpen(130, 250), isOpen(40, 190)]).toEqual([
    true,
    false,
    true,
    false,
    true,
  ]);
  end.value = 60;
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

test('a panel takes the place that its class gives it, and ends at its outline', () => {
  const half = [
    [0, 0],
    [1, 0],
    [0, 1],
  ];
  const style = document.createElement('style');
  style.textContent = '.corner { position: absolute; right: 0; width: 100px; height: 50px }';
  page.append(style);
  render(<Outline class="corner" shape={half} fill="red" />, page.appendChild(document.createElement('div')));
  const { left, top, right } = page.querySelector('.corner')?.getBoundingClientRect() ?? new DOMRect();
  const at = (x: number, y: number) => document.elementFromPoint(left + x, top + y);
  expect(right).toBe(innerWidth);
  expect(at(20, 10)).not.toBe(at(90, 40));
});
