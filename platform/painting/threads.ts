import { type Job, paint } from './painter.ts';

/** Whether a worker can paint on the page's canvases. A picture or canvas that it was given is out of the page's reach. */
export const hasWorker = 'OffscreenCanvas' in globalThis;

let worker: Worker | undefined;

/** Has the worker do its part; the page does it where there is none. */
export function post(job: Job, transfer: (Transferable | OffscreenCanvas)[] = []): void {
  if (!hasWorker) {
    paint(job);
    return;
  }
  worker ??= new Worker(new URL('./worker.ts', import.meta.url), { type: 'module' });
  worker.postMessage(job, transfer);
}
