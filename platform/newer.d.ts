/* What phones have and the compiler doesn't know. Some of it only newer ones have: the game looks before it uses it. */

interface Backwards<T> {
  findLast(isWanted: (value: T) => unknown): T | undefined;
  findLastIndex(isWanted: (value: T) => unknown): number;
}
interface Array<T> extends Backwards<T> {}
interface ReadonlyArray<T> extends Backwards<T> {}

interface TextEncoder {
  encode(text: string): Uint8Array<ArrayBuffer>;
}

interface OffscreenCanvas extends EventTarget {
  width: number;
  height: number;
  getContext(kind: '2d'): OffscreenCanvasRenderingContext2D | null;
  transferToImageBitmap(): ImageBitmap;
}
declare var OffscreenCanvas: { prototype: OffscreenCanvas; new (width: number, height: number): OffscreenCanvas };
interface OffscreenCanvasRenderingContext2D
  extends CanvasCompositing,
    CanvasDrawImage,
    CanvasDrawPath,
    CanvasFillStrokeStyles,
    CanvasImageData,
    CanvasPath,
    CanvasPathDrawingStyles,
    CanvasRect,
    CanvasText,
    CanvasTextDrawingStyles,
    CanvasTransform {
  readonly canvas: OffscreenCanvas;
}
interface HTMLCanvasElement {
  transferControlToOffscreen(): OffscreenCanvas;
}
interface Worker {
  postMessage(message: unknown, transfer: (Transferable | OffscreenCanvas)[]): void;
}
