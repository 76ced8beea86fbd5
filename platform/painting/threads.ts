import { loadLate } from '../LateFeature.ts';
import type { Job } from './painter.ts';

/** Whether a worker can paint on the page's canvases. A picture or canvas that it was given is out of the page's reach. */
export const hasWorker = 'OffscreenCanvas' in globalThis;

type Task = [job: Job, transfer?: Transferable[]];

/** Who paints: the worker or, where there is none, the page. Until the worker has said that it can, nobody. */
let perform: ((tasks: readonly Task[]) => void) | undefined;
/** What is posted in one step goes together: a message takes longer than what it holds. */
let waiting: Task[] = [];

export function post(...task: Task): void {
  waiting.push(task);
  if (waiting.length > 1) return;
  if (perform) queueMicrotask(send);
  else if (hasWorker) startWorker();
  else paintHere();
}

function send(): void {
  const tasks = waiting;
  waiting = [];
  perform?.(tasks);
}

function startWorker(): void {
  const worker = new Worker(new URL('./worker.ts', import.meta.url), { type: 'module' });
  worker.onmessage = () =>
    begin((tasks) => {
      const transfer: (Transferable | OffscreenCanvas)[] = tasks.flatMap(([, transfer = []]) => transfer);
      const jobs = tasks.map(([job]) => {
        if (!('canvas' in job && job.canvas instanceof HTMLCanvasElement)) return job;
        // From a worker that can't paint, no canvas would come back.
        const canvas = job.canvas.transferControlToOffscreen();
        transfer.push(canvas);
        return { ...job, canvas };
      });
      worker.postMessage(jobs, transfer);
    });
  worker.onerror = paintHere;
}

async function paintHere(): Promise<void> {
  const { paint } = await loadLate(() => import('./painter.ts'));
  begin((tasks) => paint(tasks.map(([job]) => job)));
}

function begin(by: typeof perform): void {
  // What goes wrong later, the worker survives.
  if (perform) return;
  perform = by;
  send();
}
