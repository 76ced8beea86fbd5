import type { Shape } from './grid.ts';

export interface Country {
  code: string;
  /** As players come to them, from 1. */
  number: number;
  /** Its first level, and how many it has. */
  first: number;
  levels: number;
}

export interface Level extends Shape {
  number: number;
  /** How many answers it has. */
  words: number;
  /** So many of them at most run upwards or to the left. */
  backward: number;
  /** Players see boxes instead of the answers. */
  areHidden: boolean;
  /**
   * Players who guess the words read along rows and down columns. Only so many of the first words may run aslant or
   * backward: those come to mind at once, and so players look for them everywhere.
   */
  turned?: number;
  /**
   * What sets a country's last level apart: all answers run aslant, one has ten letters, or a word of the country is as
   * long as the grid is wide.
   */
  finale?: 'diagonal' | 'long' | 'wide';
}

type Step = [from: number, columns: number, rows: number, words: number, backward: number];

/**
 * What players meet from a level on. The last one comes only on the crest of a wave. With more than nine columns, letters
 * would get too small on a phone.
 */
const STEPS: readonly Step[] = [
  [1, 4, 4, 3, 0],
  [6, 4, 5, 3, 0],
  [9, 5, 5, 4, 1],
  [20, 5, 6, 5, 1],
  [32, 6, 6, 5, 1],
  [55, 6, 7, 6, 2],
  [85, 7, 7, 6, 2],
  [125, 7, 8, 7, 2],
  [180, 8, 8, 7, 3],
  [260, 8, 9, 8, 3],
  [400, 9, 9, 8, 3],
  [600, 9, 10, 9, 4],
  [850, 9, 10, 10, 4],
  [Number.POSITIVE_INFINITY, 9, 10, 11, 4],
];
/**
 * Players who have to guess need longer for a word: they look for no more than eight in 9 × 9 letters, and come to each
 * size of the waves a step later than players who read the answers.
 */
const LAST_HIDDEN = STEPS.findLastIndex(([, , rows]) => rows <= 9);

/** Up to here every fifth level lets players catch their breath, with a word less to find. */
export const CALM_LEVELS = 180;
/** Then ten levels make a wave: each lies so many steps above or below what players have come to. */
const WAVE = [0, -1, 0, 0, -3, -1, 0, 1, -1, -4];

export function levelOf(number: number, country: Country, areHidden: boolean): Level {
  const reached = STEPS.findLastIndex(([from]) => from <= number);
  if (number <= CALM_LEVELS) {
    const rest = STEPS.findLastIndex(([, , , words]) => words < (STEPS[reached]?.[3] ?? 0));
    return at(number % 5 ? reached : Math.max(rest, 0));
  }
  const last = areHidden ? LAST_HIDDEN : STEPS.length - 1;
  const step = areHidden ? Math.min(reached - 1, last) : reached;
  const isLast = number === country.first + country.levels - 1;
  if (isLast) return finaleOf(at(step), country);
  return at(Math.min(step + (WAVE[(number - country.first) % WAVE.length] ?? 0), last));

  function at(step: number): Level {
    const [, columns, rows, words, backward] = STEPS[step] as Step;
    const turned = step < LAST_HIDDEN ? 1 : 2;
    return { number, columns, rows, words, backward, areHidden, ...(areHidden && { turned }) };
  }
}

function finaleOf(level: Level, { number }: Country): Level {
  const words = level.words - 1;
  if (level.areHidden) return { ...level, words, columns: 8, turned: 1, finale: 'wide' };
  return number % 2 ? { ...level, words, finale: 'diagonal' } : { ...level, words, rows: 10, finale: 'long' };
}
