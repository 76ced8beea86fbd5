import { expect, test, vi } from 'vitest';
import { Canvas } from './Canvas.ts';
import { post } from './threads.ts';

test('the page paints what a worker that fails to start was to paint', async () => {
  const Failing = class extends Worker {
    constructor() {
      super('data:text/javascript,throw 1');
    }
  };
  vi.stubGlobal('Worker', Failing);
  const { element, number } = new Canvas(document.body);
  const line = { from: { x: 1, y: 5 }, to: { x: 9, y: 5 }, width: 4, color: '#f00' };
  const sketch = { width: 10, height: 10, unit: 1, font: '9px Lato', tilt: 0, swelling: 0, lines: [line], letters: [] };
  post({ ...sketch, stage: number });
  await expect
    .poll(() => [...(element.getContext('2d')?.getImageData(5, 5, 1, 1).data ?? [])])
    .toEqual([255, 0, 0, 255]);
});
