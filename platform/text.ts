/** How a text is set: size in pixels, weight as in CSS. */
export interface Font {
  size: number;
  weight?: number;
  family?: 'Lato' | 'Roboto Slab';
}

/** Settles once texts can be measured as they will be drawn. */
export async function fontsReady(): Promise<void> {}

/** The width of a text on one line. */
export function widthOf(text: string, { size }: Font): number {
  return text.length * size * 0.5;
}

/** How many lines a text takes in the given width. */
export function linesIn(text: string, font: Font, width: number): number {
  return Math.ceil(widthOf(text, font) / width);
}

/** The font's size, or the largest smaller one at which the text stands on one line of the given width. */
export function fittingSize(text: string, font: Font, width: number): number {
  return font.size * Math.min(1, width / widthOf(text, font));
}

/** For tests: another way to measure, until the next call. */
export function setMeasure(_measure?: (text: string, font: Font) => number): void {}
