import { signal } from '@preact/signals';
import { expect, test } from 'vitest';
import { easeOut } from '../motion/curves.ts';
import { ManualTime } from '../testing/manualTime.ts';
import { frames, lift, move, press, show } from '../testing/views.tsx';
import { LazyList } from './LazyList.tsx';
import { ScrollController } from './ScrollController.ts';

const time = new ManualTime(0);
const rows = () => [...document.querySelectorAll<HTMLElement>('[data-row]')];
const topOf = (index: number) => document.querySelector(`[data-row="${index}"]`)?.getBoundingClientRect().top;

test('of many rows only those near the view are made, each once, at any place in the list', async () => {
  const drawn: number[] = [];
  const scroll = new ScrollController(240 * 500);
  const row = (index: number) => {
    drawn.push(index);
    return `Row ${index}`;
  };
  await show(<LazyList count={1000} row={row} length={240} scroll={scroll} />);
  expect(topOf(500)).toBe(0);
  expect(rows().length).toBeLessThan(10);
  const events: string[] = [];
  scroll.onScroll((event) => void (events.at(-1) !== event && events.push(event)));
  const arrival = scroll.animateTo(240 * 510, { duration: 100, curve: easeOut });
  await time.advance(50);
  await expect.poll(() => events).toEqual(['start', 'update']);
  await time.advance(50);
  await arrival;
  await expect.poll(() => events).toEqual(['start', 'update', 'end']);
  expect(topOf(510)).toBe(0);
  expect(drawn.length).toBe(new Set(drawn).size);
  scroll.jumpTo(1e9);
  await expect.poll(() => [scroll.remaining, topOf(999)]).toEqual([0, 540]);
});

test('rows that stand there already follow the size of the screen', async () => {
  const unit = signal(1);
  const length = () => 100 * unit.value;
  await show(<LazyList count={50} row={String} length={length} />);
  unit.value = 2;
  await frames();
  expect(topOf(2)).toBe(400);
});

test('a list that moves in a single step has moved, and one that is put elsewhere has not', async () => {
  const scroll = new ScrollController(0, 'horizontal');
  const moves: string[] = [];
  await show(
    <div style="overflow: auto" ref={scroll.ref}>
      <div style="width: 3000px; height: 100px" />
    </div>,
  );
  scroll.onMoved((towards) => moves.push(towards));
  scroll.jumpTo(300);
  await frames(20);
  const list = document.querySelector('[data-scrolls]') as HTMLElement;
  list.dispatchEvent(new WheelEvent('wheel', { deltaY: 100 }));
  await expect.poll(() => moves).toEqual(['end']);
  list.scrollLeft = 0;
  await expect.poll(() => moves).toEqual(['end', 'begin']);
});

test('a list that begins at the bottom measures its rows, and a finger moves it', async () => {
  const scroll = new ScrollController();
  const row = (index: number) => <div style={{ height: `${50 + (index % 3) * 20}px` }}>{index}</div>;
  await show(
    <div style="height: 700px">
      <LazyList count={300} row={row} scroll={scroll} isBottomUp margin={10} />
    </div>,
  );
  expect(topOf(0)).toBe(640);
  expect(rows().length).toBeLessThan(40);
  await press({ x: 100, y: 200 });
  for (let y = 220; y <= 400; y += 20) await move({ x: 100, y });
  await lift();
  await expect.poll(() => scroll.offset).toBeGreaterThan(120);
  expect(topOf(0)).toBeCloseTo(640 + scroll.offset, 0);
});

test.each([60, 400])(
  'whoever has scrolled up by %i keeps what they read when something comes below',
  async (offset) => {
    const scroll = new ScrollController();
    const items = signal(Array.from({ length: 60 }, (_, number) => ({ number, height: 50 })));
    const row = ({ number, height }: { number: number; height: number }) => (
      <div style={{ height: `${height}px` }}>{`n${number}`}</div>
    );
    // What is learned of lengths is heard a frame later.
    const settle = async () => {
      for (let turns = 0; turns < 3; turns++) {
        await frames(2);
        await time.advance(20);
      }
    };
    const List = () => <LazyList count={items.value.length} items={items.value} row={row} scroll={scroll} isBottomUp />;
    await show(
      <div style="height: 700px">
        <List />
      </div>,
    );
    await settle();
    scroll.jumpTo(offset);
    await settle();
    const read = () =>
      rows()
        .find((element) => element.textContent === `n${Math.round(offset / 50) + 6}`)
        ?.getBoundingClientRect().top;
    const before = read();
    expect(before).toBeGreaterThan(0);
    items.value = [{ number: -1, height: 250 }, ...items.value];
    await settle();
    expect(read()).toBe(before);
  },
);
