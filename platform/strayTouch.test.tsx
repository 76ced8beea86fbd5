import { signal } from '@preact/signals';
import type { VNode } from 'preact';
import { expect, test } from 'vitest';
import { ManualTime } from './testing/manualTime.ts';
import { frames, lift, press, show } from './testing/views.tsx';
import { pan, tap } from './touch.ts';

const across = (left: number, width: number) =>
  ({ position: 'absolute', left: `${left}px`, width: `${width}px`, height: '400px' }) as const;

/** What may come over the doors, and tells of each touch that it takes. */
const page = (note: () => void) => <div style={across(0, 360)} ref={tap({ up: note })} />;
const letters = (note: () => void) => <div style={across(0, 360)} ref={pan({ takesStrays: true, end: note })} />;
const growing = (note: () => void) => <button type="button" style={across(210, 150)} ref={tap({ up: note })} />;
const ofTheApp = (note: () => void) => <button type="button" style={across(0, 360)} onClick={note} />;

interface Case {
  /** In milliseconds, as all moments. */
  opensAt: number;
  what?: (note: () => void) => VNode;
  /** How long a picture takes. */
  frameTime?: number;
  /** Whether the page hears of each finger as late as can be. */
  isBusy?: boolean;
  /** When taps come, and how far from the left. */
  taps: [number, number?][];
  heard: string;
}

test.each<Case>([
  // Twice, without looking: slowly, three times, and before a page that takes long to come.
  { opensAt: 100, taps: [[0], [150]], heard: 'door' },
  { opensAt: 100, taps: [[0], [600]], heard: 'door' },
  { opensAt: 100, taps: [[0], [400], [800]], heard: 'door' },
  { opensAt: 1000, taps: [[0], [1100]], heard: 'door' },
  { opensAt: 100, frameTime: 800, taps: [[0], [900], [1300]], heard: 'door' },
  { opensAt: 100, isBusy: true, taps: [[0], [800]], heard: 'door' },
  { opensAt: 100, what: ofTheApp, taps: [[0], [300]], heard: 'door' },
  // Beside a button that has just come there, to which browsers move the finger.
  {
    opensAt: 100,
    what: growing,
    taps: [
      [0, 200],
      [350, 200],
    ],
    heard: '',
  },
  // Whoever means the page.
  { opensAt: 100, taps: [[0], [150, 100]], heard: 'door page' },
  { opensAt: 100, taps: [[0], [800]], heard: 'door page' },
  { opensAt: 100, taps: [[0], [600], [1200], [1800]], heard: 'door page' },
  { opensAt: 100, what: ofTheApp, taps: [[0], [800]], heard: 'door page' },
  { opensAt: 100, what: letters, taps: [[0], [150]], heard: 'door page' },
  // A thumb on its way along a row of buttons.
  { opensAt: 9000, taps: [[0], [150, 60], [300, 60]], heard: 'door neighbour neighbour' },
])('a touch counts for what the player has seen: %o', async ({ opensAt, what = page, taps, heard, ...phone }) => {
  const told: string[] = [];
  const note = (name: string) => () => void told.push(name);
  const isOpen = signal(false);
  const View = () => (
    <>
      <button type="button" style={across(0, 50)} ref={tap({ up: note('door') })} />
      <button type="button" style={across(50, 100)} ref={tap({ up: note('neighbour') })} />
      {isOpen.value && what(note('page'))}
    </>
  );
  const time = new ManualTime(0);
  time.frameTime = phone.frameTime ?? 16;
  if (phone.isBusy) performance.now = () => Number.POSITIVE_INFINITY;
  await show(<View />);
  for (const [at, x = 40] of taps) {
    if (at > opensAt && !isOpen.peek()) {
      await time.advance(opensAt - time.now());
      isOpen.value = true;
      await frames();
    }
    await time.advance(at - time.now());
    await press({ x, y: 150 });
    await lift();
    await frames();
  }
  expect(told.join(' ')).toBe(heard);
});
