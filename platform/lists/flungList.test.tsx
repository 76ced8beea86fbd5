import { expect, onTestFinished, test } from 'vitest';
import * as frame from '../frame.ts';
import { frames, lift, move, press, show } from '../testing/views.tsx';
import { tap } from '../touch.ts';
import { letFingersHaltLists } from './flungList.ts';

test('a finger on a flung list only halts it, and the next one may touch what has come there', async () => {
  const told: number[] = [];
  onTestFinished(letFingersHaltLists());
  await show(
    <div style={{ height: '400px', overflow: 'scroll', touchAction: 'pan-y' }}>
      {Array.from({ length: 200 }, (_, i) => (
        <button
          key={i}
          type="button"
          style={{ display: 'block', height: '60px' }}
          ref={tap({ up: () => told.push(i) })}
        >
          Row {i}
        </button>
      ))}
    </div>,
  );
  const list = frame.element().querySelector('div') as HTMLElement;
  await press({ x: 20, y: 380 });
  for (const y of [350, 300, 240]) await move({ x: 20, y });
  await lift();
  // A busy browser takes the same finger for a slow one, and the next one may be long in coming.
  let isHalted = false;
  window.addEventListener('pointerdown', () => (isHalted = true), { once: true, capture: true });
  const goOn = () => {
    if (isHalted) return;
    list.scrollTop += 20;
    requestAnimationFrame(goOn);
  };
  goOn();
  await frames(5);
  for (const heard of [0, 1]) {
    await press({ x: 20, y: 200 });
    await lift();
    expect(told).toHaveLength(heard);
  }
  expect(told[0]).toBeGreaterThan(6);
});
