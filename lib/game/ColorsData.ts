import * as Util from '../core/Util/index.ts';

/** The colours of one theme. Gradients run from the top of a view to its lower end. */
export interface ColorSet {
  /** Of round buttons; banners and progress bars have the same two colours the other way round. */
  c: readonly [string, string];
  /** Under the letter boxes of the answer area. */
  d: string;
}

/** By the code that a country names. */
export const data = {
  PK: { c: ['#ff6b8f', '#c150f6'], d: '#9b1fd6' },
  SB: { c: ['#0de3c6', '#07839c'], d: '#0576a3' },
  OR: { c: ['#fdca46', '#e44e16'], d: '#ba4f26' },
  RE: { c: ['#ffb570', '#eb2546'], d: '#c11528' },
  PR: { c: ['#ac9eff', '#4870fc'], d: '#294bcb' },
  BL: { c: ['#5fc5f5', '#2679e7'], d: '#2196f3' },
  RD: { c: ['#f3544f', '#d11f14'], d: '#f44336' },
  GR: { c: ['#2ddf12', '#1e920d'], d: '#1e920d' },
} satisfies Record<string, ColorSet>;

export type ColorTheme = keyof typeof data;

export function isTheme(code: string): code is ColorTheme {
  return Object.hasOwn(data, code);
}

/** The praise that belongs to a theme. */
const pgData = {
  OR: 'Incredible',
  SB: 'Awesome',
  RE: 'Sensational',
  PK: 'Perfect',
  PR: 'Fantastic',
} satisfies Partial<Record<ColorTheme, string>>;

/** Praise in another colour than the screen's own. */
export function getPraise(theme: ColorTheme): string {
  const others = Object.entries(pgData).filter(([code]) => code !== theme);
  return others[Util.getRandomIntInRange(0, others.length)][1];
}
