import { easeInOut } from '../motion/curves.ts';
import { mix, type Point } from '../motion/tweens.ts';
import { type Context, clear } from './context.ts';

interface Line {
  from: Point;
  to: Point;
  width: number;
  color: string;
}

interface Letter {
  /** By which it is known from one sketch to the next. */
  number: number;
  letter: string;
  middle: Point;
  /** It swells or shrinks to this by itself. */
  scale: number;
  /** It has this at once. */
  size: number;
  color: string;
}

/** Lines with round ends, and letters above them. */
export interface Sketch {
  /** Of the canvas, in pixels. */
  width: number;
  height: number;
  /** Pixels for the unit in which lines and places are measured. */
  unit: number;
  font: string;
  /** Of the letters, in degrees. */
  tilt: number;
  /** How long a letter takes from its size to another scale, in ms. */
  swelling: number;
  lines: readonly Line[];
  letters: readonly Letter[];
}

interface Change {
  from: number;
  to: number;
  since: number;
}

/** What a canvas shows of sketches that follow each other. Letters swell by themselves, so that nobody need wait for it. */
export class Drawing {
  private sketch?: Sketch;
  private scales = new Map<number, Change>();
  private isMoving = false;

  constructor(readonly context: Context) {}

  show(sketch: Sketch): void {
    const now = performance.now();
    const scales = sketch.letters.map(({ number, scale }): [number, Change] => {
      const old = this.scales.get(number);
      return [number, old?.to === scale ? old : { from: old ? this.scaleAt(now, old) : 1, to: scale, since: now }];
    });
    this.scales = new Map(scales);
    this.sketch = sketch;
    this.paint(now);
  }

  private scaleAt(now: number, { from, to, since }: Change): number {
    return from === to ? to : mix(from, to, easeInOut((now - since) / (this.sketch?.swelling ?? 1)));
  }

  private paint(now: number): void {
    if (!this.sketch) return;
    const { width, height, unit, font, tilt, swelling, lines, letters } = this.sketch;
    const { context } = this;
    clear(context, width, height);
    context.lineCap = 'round';
    for (const { from, to, width, color } of lines) {
      context.strokeStyle = color;
      context.lineWidth = width * unit;
      context.beginPath();
      context.moveTo(from.x * unit, from.y * unit);
      // Of a line without length, browsers don't even paint the ends.
      context.lineTo(to.x * unit + 0.01, to.y * unit);
      context.stroke();
    }
    context.font = font;
    context.textAlign = 'center';
    const { fontBoundingBoxAscent, fontBoundingBoxDescent } = context.measureText('');
    for (const { number, letter, middle, size, color } of letters) {
      const change = this.scales.get(number);
      const scale = size * (change ? this.scaleAt(now, change) : 1);
      context.fillStyle = color;
      context.setTransform(scale, 0, 0, scale, middle.x * unit, middle.y * unit);
      context.rotate((tilt * Math.PI) / 180);
      // As a line of text stands in its element.
      context.fillText(letter, 0, (fontBoundingBoxAscent - fontBoundingBoxDescent) / 2);
    }
    const isSwelling = [...this.scales.values()].some(({ from, to, since }) => from !== to && now < since + swelling);
    if (this.isMoving || !isSwelling) return;
    this.isMoving = true;
    requestAnimationFrame(() => {
      this.isMoving = false;
      this.paint(performance.now());
    });
  }
}
