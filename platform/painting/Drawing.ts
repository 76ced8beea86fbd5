import { easeInOut } from '../motion/curves.ts';
import { mix, type Point } from '../motion/tweens.ts';
import { type Context, clear } from './context.ts';

interface Line {
  from: Point;
  to: Point;
  width: number;
  color: string;
  /** What is written on it, if it is to be so much longer. */
  text?: Letter;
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
  /** On lines, if another one. */
  onLine?: string;
  /** Where the page has the same letter below, the colour behind that: it hides it. */
  ground?: string;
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
  /** Of all of it together; 1 unless given. */
  opacity?: number;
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
      return [number, old?.to === scale ? old : { from: this.scaleAt(now, number), to: scale, since: now }];
    });
    this.scales = new Map(scales);
    this.sketch = sketch;
    this.paint(now);
  }

  private scaleAt(now: number, letter: number): number {
    const { from, to, since } = this.scales.get(letter) ?? { from: 1, to: 1, since: now };
    return from === to ? to : mix(from, to, easeInOut((now - since) / (this.sketch?.swelling ?? 1)));
  }

  private paint(now: number): void {
    if (!this.sketch) return;
    const { width, height, unit, font, swelling, opacity = 1, lines, letters } = this.sketch;
    const { context } = this;
    clear(context, width, height);
    context.globalCompositeOperation = 'source-over';
    context.lineCap = 'round';
    context.font = font;
    for (const { from, to, width, color, text } of lines) {
      const reach = text ? (text.size * context.measureText(text.letter).width) / 2 : 0;
      context.strokeStyle = color;
      context.lineWidth = width * unit;
      context.beginPath();
      context.moveTo(from.x * unit - reach, from.y * unit);
      // Of a line without length, browsers don't even paint the ends.
      context.lineTo(to.x * unit + reach + 0.01, to.y * unit);
      context.stroke();
    }
    context.textAlign = 'center';
    const write = (colorOf: (letter: Letter) => string) => {
      for (const letter of letters) {
        this.write(letter, colorOf(letter), letter.size * this.scaleAt(now, letter.number));
      }
    };
    // The finger's line takes in a letter before it covers all of it: what is white on the line would vanish beside it.
    context.globalCompositeOperation = 'source-atop';
    if (lines.length > 0) write(({ onLine, color }) => onLine ?? color);
    context.globalCompositeOperation = 'destination-over';
    write(({ color }) => color);
    for (const letter of letters) if (letter.ground) this.write(letter, letter.ground, 1, true);
    if (opacity < 1) this.fade(opacity);
    const isSwelling = [...this.scales.values()].some(({ from, to, since }) => from !== to && now < since + swelling);
    if (this.isMoving || !isSwelling) return;
    this.isMoving = true;
    requestAnimationFrame(() => {
      this.isMoving = false;
      this.paint(performance.now());
    });
  }

  private fade(opacity: number): void {
    const { context } = this;
    const { width, height } = context.canvas;
    context.setTransform(1, 0, 0, 1, 0, 0);
    context.globalCompositeOperation = 'destination-in';
    context.fillStyle = `rgba(0, 0, 0, ${opacity})`;
    context.fillRect(0, 0, width, height);
  }

  private write({ letter, middle }: Letter, color: string, scale: number, isOutlined = false): void {
    if (!this.sketch) return;
    const { context } = this;
    const { unit, tilt } = this.sketch;
    const { fontBoundingBoxAscent, fontBoundingBoxDescent } = context.measureText('');
    // As a line of text stands in its element.
    const base = (fontBoundingBoxAscent - fontBoundingBoxDescent) / 2;
    context.setTransform(scale, 0, 0, scale, middle.x * unit, middle.y * unit);
    context.rotate((tilt * Math.PI) / 180);
    context.fillStyle = color;
    context.fillText(letter, 0, base);
    if (!isOutlined) return;
    // Browsers smooth a letter's edges, and move it to the next pixel.
    context.strokeStyle = color;
    context.lineWidth = unit / 12;
    context.strokeText(letter, 0, base);
  }
}
