/** Of a canvas on the page, or of one that a worker has. */
export type Context = CanvasRenderingContext2D | OffscreenCanvasRenderingContext2D;

/** Gives a canvas its size in pixels, with nothing on it. */
export function clear(context: Context, width: number, height: number): void {
  const { canvas } = context;
  if (canvas.width !== width || canvas.height !== height) {
    canvas.width = width;
    canvas.height = height;
  }
  context.setTransform(1, 0, 0, 1, 0, 0);
  context.clearRect(0, 0, width, height);
}
