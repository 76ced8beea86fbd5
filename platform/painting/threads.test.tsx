import { expect, test, vi } from 'vitest';
import { Canvas } from './Canvas.ts';
import { post } from './threads.ts';

test('the page paints what a worker that fails to start was to paint, and again what is lost', async () => {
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
  const middle = () => [...(element.getContext('2d')?.getImageData(5, 5, 1, 1).data ?? [])];
  await expect.poll(middle).toEqual([255, 0, 0, 255]);

  // The phone drops the picture while the game is in the background.
  element.getContext('2d')?.reset();
  element.dispatchEvent(new Event('contextrestored'));
  expect(middle()).toEqual([255, 0, 0, 255]);
});
