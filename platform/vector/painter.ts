/*
 * Puts the animations' pictures on their canvases: in a worker, so that even a screen full of confetti leaves the page
 * free for the player's finger, or on the page, in step with the elements that follow an animation.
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
  | { stage: number; canvas: HTMLCanvasElement | OffscreenCanvas }
  | { sheet: number; picture: ImageBitmap | Pixels; cells: readonly Cell[] }
  | { closedStage: number }
  | { closedSheet: number };

type Context = CanvasRenderingContext2D | OffscreenCanvasRenderingContext2D;

const stages = new Map<number, Context>();
const sheets = new Map<number, { bitmap: ImageBitmap; cells: readonly Cell[] }>();

export function paint(job: Job): void {
  if (job instanceof Float32Array) {
    draw(job);
  } else if ('canvas' in job) {
    stages.set(job.stage, job.canvas.getContext('2d') as Context);
  } else if ('picture' in job) {
    const { sheet, picture, cells } = job;
    sheets.get(sheet)?.bitmap.close();
    sheets.set(sheet, { bitmap: picture instanceof ImageBitmap ? picture : bitmapOf(picture), cells });
  } else if ('closedStage' in job) {
    stages.delete(job.closedStage);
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
  const context = stages.get(scene[0]);
  const sheet = sheets.get(scene[1]);
  if (!context || !sheet) return;
  const [, , width, height, scaleX, scaleY, left, top] = scene;
  const { canvas } = context;
  if (canvas.width !== width || canvas.height !== height) {
    canvas.width = width;
    canvas.height = height;
  }
  context.setTransform(1, 0, 0, 1, 0, 0);
  context.clearRect(0, 0, width, height);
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
