/** How a text is set in the game's typeface: size in pixels, weight as in CSS. */
interface Font {
  size: number;
  weight: number;
}

/** Those that the stylesheet brings. */
const WEIGHTS = [400, 700, 900];

/** Measuring takes longer than drawing; a game's texts are few and come again and again. */
const MOST_WIDTHS = 2000;
const widths = new Map<string, number>();
let canvas: CanvasRenderingContext2D | null | undefined;

/** Settles once texts can be measured as they will be drawn. */
export async function fontsReady(): Promise<void> {
  await Promise.all(WEIGHTS.map((weight) => document.fonts.load(`${weight} 1em Lato`)));
  widths.clear();
}

/** The width of a text on one line. */
export function widthOf(text: string, font: Font): number {
  const key = `${font.size} ${font.weight} ${text}`;
  const known = widths.get(key);
  if (known !== undefined) return known;
  const width = drawnWidth(text, font);
  if (widths.size >= MOST_WIDTHS) widths.clear();
  widths.set(key, width);
  return width;
}

function drawnWidth(text: string, { size, weight }: Font): number {
  // Where nothing is drawn, any likely width will do.
  if (typeof document === 'undefined') return text.length * size * 0.5;
  canvas ??= document.createElement('canvas').getContext('2d');
  if (!canvas) return 0;
  canvas.font = `${weight} ${size}px Lato, sans-serif`;
  return canvas.measureText(text).width;
}
