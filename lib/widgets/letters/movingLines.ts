import { computed } from '@preact/signals';
import type { Point } from '../../../platform/motion/tweens.ts';
import type { Sketch } from '../../../platform/painting/Drawing.ts';
import { sketched } from '../../../platform/painting/sketched.ts';
import type { Ref } from '../../../platform/refs.ts';
import * as Positioning from '../../core/Positioning.ts';
import { SWELLING } from './Cell.ts';
import { inkOf, shadeOf } from './ink.ts';
import { type Line, middleOf } from './LetterMatrix.ts';
import type { Letters, SwellingLine } from './Letters.ts';

/**
 * Paints the line from the first letter to the finger, those that swell on found words, and the letters on them, into an
 * element that lies on the board. Were they elements themselves, a slow phone would need longer than a frame for each
 * move.
 */
export function movingLines(letters: Letters): Ref {
  // They change with each new letter, and the line with each move.
  const shown = computed(() => lettersOf(letters));
  const marks = computed(() => shown.value.flatMap(({ number }) => markOn(letters, number) ?? []));
  return sketched(() => sketchOf(letters, shown.value, marks.value));
}

type Stroke = Sketch['lines'][number];
type Letter = Sketch['letters'][number];

function sketchOf(letters: Letters, shown: readonly Letter[], marks: readonly Stroke[]): Sketch {
  const { game, swipe, swelling } = letters;
  const { sizes, columns, rows } = game;
  const pixel = Positioning.getValueInPixel(1) * devicePixelRatio;
  const line = swipe.line.value;
  return {
    width: Math.round(columns * sizes.cell * pixel),
    height: Math.round(rows * sizes.cell * pixel),
    unit: sizes.cell * pixel,
    font: `900 ${sizes.font * pixel}px Lato`,
    tilt: (game.tilt?.() ?? 0) - (game.turning?.degrees() ?? 0),
    swelling: SWELLING,
    lines: [
      ...swelling.value.map((found) => foundLine(letters, found)),
      ...(line ? swipeLine(letters, line) : []),
      ...marks,
    ],
    letters: shown,
  };
}

function foundLine({ game }: Letters, { line, lineScale }: SwellingLine): Stroke {
  return {
    from: middleOf(game, line.start),
    to: middleOf(game, line.end),
    width: (lineScale.value * game.sizes.line) / game.sizes.cell,
    color: game.colorsOf(line.color).found,
  };
}

function swipeLine({ game, swipe }: Letters, { cells, end }: Line): Stroke[] {
  const { sizes, turning } = game;
  const from = middleOf(game, cells[0]);
  // It floats a little, whichever way up the grid is.
  const float = (turning?.isTurned() ? -6 : 6) / sizes.cell;
  const below = ({ x, y }: Point) => ({ x, y: y + float });
  return [
    { from: below(from), to: below(end), width: (sizes.line + 7) / sizes.cell, color: '#1d243324' },
    { from, to: end, width: sizes.line / sizes.cell, color: game.colorsOf(swipe.color.value).swipe },
  ];
}

/** A letter of several lines is painted once, as the newest of them shows it. */
function lettersOf(letters: Letters): Letter[] {
  const shown = new Map<number, Letter>();
  for (const { line, lineScale } of letters.swelling.value) {
    for (const cell of line.cells) shown.set(cell, letterOf(letters, cell, lineScale.value));
  }
  for (const [cell, { selection }] of letters.cells.entries()) {
    if (selection.value) shown.set(cell, letterOf(letters, cell));
  }
  return [...shown.values()];
}

function markOn(letters: Letters, cell: number): Stroke | undefined {
  const { game, marks } = letters;
  const mark = marks.value.get(cell);
  if (!mark || mark.opacity?.() === 0) return;
  const middle = middleOf(game, cell);
  const width = (game.sizes.font + 30) / game.sizes.cell;
  return { from: middle, to: middle, width, color: game.colorsOf(mark.color).swipe };
}

function letterOf(letters: Letters, number: number, size = 1): Letter {
  const { game, cells, faded, lines } = letters;
  const { letter, selection } = cells[number];
  const found = lines.value.findLast(({ cells }) => cells.includes(number));
  const isLit = selection.value === 'selected' || selection.value === 'newest' || markOn(letters, number);
  const color = shadeOf(faded.value.get(number)?.());
  return {
    number,
    letter,
    middle: middleOf(game, number),
    scale: selection.value === 'newest' ? 1.25 : 1,
    size,
    color: color ?? (found && game.foundInk) ?? inkOf(),
    onLine: color ?? (isLit ? '#fff' : game.foundInk),
    ground: found ? game.colorsOf(found.color).found : '#fff',
  };
}
