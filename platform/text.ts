import { wait } from './clock.ts';

/** How a text is set: size in pixels, weight as in CSS. */
interface Font {
  size: number;
  weight?: number;
  /** Any other family must have been loaded before. */
  family?: string;
}

type Measure = (text: string, font: Font) => number;

/** The faces that the stylesheet brings. */
const FACES = ['400 1em Lato', '700 1em Lato', '900 1em Lato'];

/** Measuring takes longer than drawing; a game's texts are few and come again and again. */
const MOST_WIDTHS = 2000;
const widths = new Map<string, number>();
let canvas: CanvasRenderingContext2D | null | undefined;
let measure: Measure = drawnWidth;

/** In milliseconds. Some networks never answer. */
const PATIENCE = 10_000;

/** Resolves once texts can be measured as they will be drawn. Where no fonts come in time, that is in another one at first. */
export async function fontsReady(): Promise<void> {
  const loading = Promise.allSettled(FACES.map((face) => document.fonts.load(face)));
  await Promise.race([loading.then(() => widths.clear()), wait(PATIENCE)]);
}

/** The width of a text on one line. */
export function widthOf(text: string, font: Font): number {
  const key = `${font.size} ${font.weight} ${font.family} ${text}`;
  const known = widths.get(key);
  if (known !== undefined) return known;
  const width = measure(text, font);
  if (widths.size >= MOST_WIDTHS) widths.clear();
  widths.set(key, width);
  return width;
}

/** For tests: another way to measure, until the next call. */
export function setMeasure(next: Measure = drawnWidth): void {
  measure = next;
  widths.clear();
}

function drawnWidth(text: string, { size, weight = 400, family = 'Lato' }: Font): number {
  // Where nothing is drawn, any likely width will do.
  if (typeof document === 'undefined') return text.length * size * 0.5;
  canvas ??= document.createElement('canvas').getContext('2d');
  if (!canvas) return 0;
  canvas.font = `${weight} ${size}px "${family}", sans-serif`;
  return canvas.measureText(text).width;
}
