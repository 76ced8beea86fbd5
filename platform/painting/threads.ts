import type { Job } from './painter.ts';

/** Whether a worker can paint on the page's canvases. A picture or canvas that it was given is out of the page's reach. */
export const hasWorker = 'OffscreenCanvas' in globalThis;

type Task = [job: Job, transfer?: Transferable[]];

/** Who paints: the worker or, where there is none, the page. */
let perform: ((...task: Task) => void) | undefined;
/** Until the worker has said that it can. From one that can't, no canvas would come back. */
let waiting: Task[] | undefined;

export function post(...task: Task): void {
  if (perform) {
    perform(...task);
    return;
  }
  if (!waiting) {
    waiting = [];
    if (hasWorker) startWorker();
    else paintHere();
  }
  waiting.push(task);
}

function startWorker(): void {
  const worker = new Worker(new URL('./worker.ts', import.meta.url), { type: 'module' });
  worker.onmessage = () =>
    begin((job, transfer = []) => {
      if ('canvas' in job && job.canvas instanceof HTMLCanvasElement) {
        const canvas = job.canvas.transferControlToOffscreen();
        worker.postMessage({ ...job, canvas }, [canvas]);
      } else worker.postMessage(job, transfer);
    });
  worker.onerror = paintHere;
}

async function paintHere(): Promise<void> {
  const { paint } = await import('./painter.ts');
  begin(paint);
}

function begin(by: (...task: Task) => void): void {
  // What goes wrong later, the worker survives.
  if (perform) return;
  perform = by;
  for (const task of waiting ?? []) by(...task);
  waiting = undefined;
}
