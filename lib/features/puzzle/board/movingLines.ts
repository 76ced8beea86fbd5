import { computed } from '@preact/signals';
import type { Point } from '../../../../platform/motion/tweens.ts';
import type { Sketch } from '../../../../platform/painting/Drawing.ts';
import { sketched } from '../../../../platform/painting/sketched.ts';
import type { Ref } from '../../../../platform/refs.ts';
import * as Positioning from '../../../core/Positioning.ts';
import type { Board } from './Board.ts';
import { SWELLING } from './Cell.ts';
import type { FlyingAnswer } from './FlyingAnswer.ts';
import { type Line, middleOf } from './LetterMatrix.ts';
import { colorsOf, inkOf, shadeOf } from './lineColors.ts';

/**
 * Paints the line from the first letter to the finger, those that swell on found words, and the letters on them, into an
 * element that lies on the grid. Were they elements themselves, a slow phone would need longer than a frame for each move.
 */
export function movingLines(board: Board): Ref {
  // They change with each new letter, and the line with each move.
  const letters = computed(() => lettersOf(board));
  const marks = computed(() => letters.value.flatMap(({ number }) => markOn(board, number) ?? []));
  return sketched(() => sketchOf(board, letters.value, marks.value));
}

type Stroke = Sketch['lines'][number];
type Letter = Sketch['letters'][number];

function sketchOf(board: Board, letters: readonly Letter[], marks: readonly Stroke[]): Sketch {
  const { puzzle, sizes, halfTurn, swipe } = board;
  const pixel = Positioning.getValueInPixel(1) * devicePixelRatio;
  const line = swipe.line.value;
  return {
    width: Math.round(puzzle.columns * sizes.cell * pixel),
    height: Math.round(puzzle.rows * sizes.cell * pixel),
    unit: sizes.cell * pixel,
    font: `900 ${sizes.font * pixel}px Lato`,
    tilt: -halfTurn.degrees(),
    swelling: SWELLING,
    lines: [
      ...board.swelling.value.map((answer) => foundLine(board, answer)),
      ...(line ? swipeLine(board, line) : []),
      ...marks,
    ],
    letters,
  };
}

/** A letter of several lines is painted once, as the newest of them shows it. */
function lettersOf(board: Board): Letter[] {
  const letters = new Map<number, Letter>();
  for (const { line, lineScale } of board.swelling.value) {
    for (const cell of line.cells) letters.set(cell, letterOf(board, cell, lineScale.value));
  }
  for (const [cell, { selection }] of board.cells.entries()) {
    if (selection.value) letters.set(cell, letterOf(board, cell));
  }
  return [...letters.values()];
}

function foundLine({ puzzle, sizes }: Board, { line, lineScale }: FlyingAnswer): Stroke {
  return {
    from: middleOf(puzzle, line.start),
    to: middleOf(puzzle, line.end),
    width: (lineScale.value * sizes.line) / sizes.cell,
    color: colorsOf(line.color).found,
  };
}

function swipeLine({ puzzle, sizes, swipe, halfTurn }: Board, { cells, end }: Line): Stroke[] {
  const from = middleOf(puzzle, cells[0]);
  // It floats a little, whichever way up the grid is.
  const float = (halfTurn.isTurned() ? -6 : 6) / sizes.cell;
  const below = ({ x, y }: Point) => ({ x, y: y + float });
  return [
    { from: below(from), to: below(end), width: (sizes.line + 7) / sizes.cell, color: '#1d243324' },
    { from, to: end, width: sizes.line / sizes.cell, color: colorsOf(swipe.color.value).swipe },
  ];
}

/** What a hint has left on a letter. */
function markOn({ puzzle, sizes, hintMarks }: Board, cell: number): Stroke | undefined {
  const mark = hintMarks.value.get(cell);
  if (!mark || mark.opacity?.() === 0) return;
  const middle = middleOf(puzzle, cell);
  return { from: middle, to: middle, width: (sizes.font + 30) / sizes.cell, color: colorsOf(mark.color).swipe };
}

function letterOf(board: Board, number: number, size = 1): Letter {
  const { puzzle, cells, fadedLetters, lines } = board;
  const { letter, selection } = cells[number];
  const found = lines.value.findLast(({ cells }) => cells.includes(number));
  const isLit = selection.value === 'selected' || selection.value === 'newest' || markOn(board, number);
  const color = shadeOf(fadedLetters.value.get(number)?.());
  return {
    number,
    letter,
    middle: middleOf(puzzle, number),
    scale: selection.value === 'newest' ? 1.25 : 1,
    size,
    color: color ?? inkOf(),
    onLine: color ?? (isLit ? '#fff' : undefined),
    ground: found ? colorsOf(found.color).found : '#fff',
  };
}
