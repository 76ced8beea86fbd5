import { effect } from '@preact/signals';
import { useLayoutEffect, useState } from 'preact/hooks';
import { afterFrame, type Stop } from '../clock.ts';
import type { Size } from '../measure.ts';
import css from './Drawing.module.css';

type Paint = (context: CanvasRenderingContext2D, size: Size) => void;

interface Props {
  /** Draws in pixels of the page, and again when a signal or controller has changed that it reads. */
  paint: Paint;
  class?: string;
}

/** A canvas as large as its place on the page. */
export function Drawing({ paint, class: name = '' }: Props) {
  const [sketch] = useState(() => new Sketch());
  useLayoutEffect(() => sketch.use(paint), [sketch, paint]);
  return (
    <div class={`${css.place} ${name}`}>
      <canvas class={css.canvas} ref={sketch.ref} />
    </div>
  );
}

class Sketch {
  private paint?: Paint;
  private context?: CanvasRenderingContext2D | null;
  private size: Size = { width: 0, height: 0 };
  private unfollow: Stop = () => {};
  private cancel?: Stop;

  readonly ref = (canvas: HTMLCanvasElement | null): Stop => {
    if (!canvas) return () => {};
    this.context = canvas.getContext('2d');
    // It tells of the first size too, early enough for the first picture to show the drawing.
    const observer = new ResizeObserver(([entry]) => entry && this.fit(canvas, entry.contentRect));
    observer.observe(canvas);
    return () => {
      observer.disconnect();
      this.unfollow();
      this.cancel?.();
    };
  };

  use(paint: Paint): void {
    this.paint = paint;
    this.drawSoon();
  }

  private fit(canvas: HTMLCanvasElement, { width, height }: Size): void {
    this.size = { width, height };
    canvas.width = Math.round(width * devicePixelRatio);
    canvas.height = Math.round(height * devicePixelRatio);
    this.draw();
  }

  private drawSoon(): void {
    this.cancel ??= afterFrame(() => this.draw());
  }

  private draw(): void {
    this.cancel?.();
    this.cancel = undefined;
    this.unfollow();
    const { paint, context, size } = this;
    if (!paint || !context || !size.width || !size.height) return;
    let isDrawn = false;
    this.unfollow = effect(() => {
      // Many signals may change in a frame. The first one ends this effect's interest in all of them.
      if (isDrawn) {
        this.drawSoon();
        return;
      }
      isDrawn = true;
      const { width, height } = context.canvas;
      context.setTransform(1, 0, 0, 1, 0, 0);
      context.clearRect(0, 0, width, height);
      context.scale(width / size.width, height / size.height);
      context.save();
      paint(context, size);
      context.restore();
    });
  }
}
