import { after, alongFrames, type Stop } from '../clock.ts';
import { Canvas } from '../painting/Canvas.ts';
import { post } from '../painting/threads.ts';
import type { Film } from './film.ts';
import { Sheet } from './Sheet.ts';

export type Fit = 'contain' | 'cover' | 'fill';

/** A canvas that fills an element of the page, with as many pixels as it takes there. */
export class View {
  private readonly canvas: Canvas;
  private readonly ends: Stop[];
  private laid = { width: 0, height: 0 };
  private width = 0;
  private height = 0;
  private isSettled = false;
  private nextLook?: Stop;
  /** Whether it has a size, and its page is neither covered nor blurred. */
  isSeen = false;

  constructor(
    element: Element,
    private readonly film: Film,
    private readonly fit: Fit,
    private readonly changed: () => void,
  ) {
    this.canvas = new Canvas(element);
    this.canvas.element.style.background = backdropOf(film, fit);
    const observer = new ResizeObserver(([{ contentRect }]) => {
      this.laid = contentRect;
      this.look();
    });
    observer.observe(this.canvas.element);
    // Parents that scale or hide it tell nobody.
    const stopWatching = alongFrames(() => {
      this.nextLook ??= after(100, () => this.look());
    });
    this.ends = [() => observer.disconnect(), stopWatching, () => this.nextLook?.()];
  }

  /** Shows pictures of a sheet, which is made anew when it isn't sharp enough. */
  show(variant: string, pictures: readonly number[]): void {
    if (!this.isSeen) return;
    const sheet = Sheet.of(this.film, variant);
    const { size } = this.film.file;
    const whole = [this.width / size[0], this.height / size[1]];
    const even = this.fit === 'cover' ? Math.max(...whole) : Math.min(...whole);
    const scale = this.fit === 'fill' ? whole : [even, even];
    const corner = [(this.width - size[0] * scale[0]) / 2, (this.height - size[1] * scale[1]) / 2];
    sheet.sharpen(Math.max(...scale), this.isSettled, this.changed);
    post(
      new Float32Array([this.canvas.number, sheet.number, this.width, this.height, ...scale, ...corner, ...pictures]),
    );
  }

  close(): void {
    for (const end of this.ends) end();
    this.canvas.close();
  }

  private look(): void {
    this.nextLook?.();
    this.nextLook = undefined;
    const shown = this.canvas.element.getBoundingClientRect();
    // What grows out of nothing is as sharp from the start as at its full size.
    const grown = Math.sqrt((shown.width * shown.height) / (this.laid.width * this.laid.height)) || 1;
    const pixels = devicePixelRatio * Math.max(1, grown);
    const [width, height] = [this.laid.width, this.laid.height].map((length) => Math.round(length * pixels));
    const style = getComputedStyle(this.canvas.element);
    const isSeen =
      width > 0 && height > 0 && style.visibility === 'visible' && !style.getPropertyValue('--stands-still');
    const isNew = width !== this.width || height !== this.height || isSeen !== this.isSeen;
    if (!isNew && this.isSettled) return;
    this.isSettled = !isNew;
    [this.width, this.height, this.isSeen] = [width, height, isSeen];
    this.changed();
  }
}

/** What never moves, the browser paints by itself, once, while the page goes on. The last picture is in front. */
function backdropOf({ file: { backdrop = [], art } }: Film, fit: Fit): string {
  const size = fit === 'fill' ? '100% 100%' : fit;
  const layers = backdrop.map(
    (name) => `url("data:image/svg+xml,${encodeURIComponent(art?.[name] ?? '')}") center / ${size} no-repeat`,
  );
  return layers.reverse().join();
}
