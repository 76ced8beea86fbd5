import { type Context, clear } from './context.ts';
import { Drawing, type Sketch } from './Drawing.ts';

/*
 * Paints on the page's canvases: in a worker, so that neither a screen full of confetti nor the line under the player's
 * finger keeps the page busy; on the page where there is no worker.
 */

/**
 * What a canvas shows now: its number, the sheet's number, width and height, the scales and the corner at which an
 * animation's units lie on it; then for each picture, back to front, its number, opacity and matrix.
 */
type Scene = Float32Array;

/** Where a picture is on its sheet, in pixels, and where it lies around its pivot, in units. */
export type Cell = readonly [...source: [number, number, number, number], ...target: [number, number, number, number]];

/** Four bytes for each pixel, row by row. */
export interface Pixels {
  width: number;
  bytes: ArrayBuffer;
}

export type Job =
  | Scene
  | (Sketch & { stage: number })
  | { stage: number; canvas: HTMLCanvasElement | OffscreenCanvas }
  | { sheet: number; picture: ImageBitmap | Pixels; cells: readonly Cell[] }
  | { closedStage: number }
  | { closedSheet: number };

const stages = new Map<number, Drawing>();
/** What each stage shows. */
const shown = new Map<number, Job>();
const sheets = new Map<number, { bitmap: ImageBitmap; cells: readonly Cell[] }>();

/** Of the scenes for a canvas, only the last one is painted. */
export function paint(jobs: readonly Job[]): void {
  const newest = new Map(jobs.map((job) => [stageOf(job), job]));
  for (const job of jobs) {
    const stage = stageOf(job);
    if (stage !== undefined && newest.get(stage) !== job) continue;
    try {
      perform(job);
    } catch (error) {
      reportError(error);
    }
  }
}

/** Whose picture the job is, if it is one. */
function stageOf(job: Job): number | undefined {
  if (job instanceof Float32Array) return job[0];
  return 'lines' in job ? job.stage : undefined;
}

function perform(job: Job): void {
  if (job instanceof Float32Array) {
    shown.set(job[0], job);
    draw(job);
  } else if ('lines' in job) {
    shown.set(job.stage, job);
    stages.get(job.stage)?.show(job);
  } else if ('canvas' in job) {
    const { stage, canvas } = job;
    stages.set(stage, new Drawing(canvas.getContext('2d') as Context));
    // Phones drop what canvases show while the game is in the background.
    canvas.addEventListener('contextrestored', () => {
      const last = shown.get(stage);
      if (last) perform(last);
    });
  } else if ('picture' in job) {
    const { sheet, picture, cells } = job;
    sheets.get(sheet)?.bitmap.close();
    sheets.set(sheet, { bitmap: picture instanceof ImageBitmap ? picture : bitmapOf(picture), cells });
  } else if ('closedStage' in job) {
    const context = stages.get(job.closedStage)?.context;
    if (context) clear(context, 1, 1);
    stages.delete(job.closedStage);
    shown.delete(job.closedStage);
  } else {
    sheets.get(job.closedSheet)?.bitmap.close();
    sheets.delete(job.closedSheet);
  }
}

function bitmapOf({ width, bytes }: Pixels): ImageBitmap {
  const pixels = new ImageData(new Uint8ClampedArray(bytes), width);
  const canvas = new OffscreenCanvas(width, pixels.height);
  canvas.getContext('2d')?.putImageData(pixels, 0, 0);
  return canvas.transferToImageBitmap();
}

function draw(scene: Scene): void {
  const context = stages.get(scene[0])?.context;
  const sheet = sheets.get(scene[1]);
  if (!context || !sheet) return;
  const [, , width, height, scaleX, scaleY, left, top] = scene;
  clear(context, width, height);
  for (let i = 8; i < scene.length; i += 8) {
    context.globalAlpha = scene[i + 1];
    context.setTransform(
      scene[i + 2] * scaleX,
      scene[i + 3] * scaleY,
      scene[i + 4] * scaleX,
      scene[i + 5] * scaleY,
      scene[i + 6] * scaleX + left,
      scene[i + 7] * scaleY + top,
    );
    context.drawImage(sheet.bitmap, ...sheet.cells[scene[i]]);
  }
}
