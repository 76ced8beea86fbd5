import { type Job, paint } from './painter.ts';

/** Where canvases are painted. A picture or canvas given to one thread is out of reach for the other. */
export type Thread = (job: Job, transfer?: (Transferable | OffscreenCanvas)[]) => void;

let worker: Worker | undefined;

export const onPage: Thread = (job) => paint(job);

export const inWorker: Thread =
  'OffscreenCanvas' in globalThis
    ? (job, transfer = []) => {
        worker ??= new Worker(new URL('./worker.ts', import.meta.url), { type: 'module' });
        worker.postMessage(job, transfer);
      }
    : onPage;
