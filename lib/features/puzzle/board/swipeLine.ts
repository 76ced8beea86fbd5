import { effect } from '@preact/signals';
import type { Point } from '../../../../platform/motion/tweens.ts';
import { Canvas } from '../../../../platform/painting/Canvas.ts';
import type { Sketch } from '../../../../platform/painting/Drawing.ts';
import { post } from '../../../../platform/painting/threads.ts';
import { type Ref, whileShown } from '../../../../platform/refs.ts';
import * as Positioning from '../../../core/Positioning.ts';
import type { Board } from './Board.ts';
import { SWELLING } from './Cell.ts';
import { type Line, middleOf } from './LetterMatrix.ts';
import { colorsOf, shadeOf } from './lineColors.ts';

/**
 * Paints the line from the first letter to the finger, and the letters on it, into an element as large as the grid. Were
 * they elements themselves, a slow phone would need longer than a frame for each move.
 */
export function swipeLine(board: Board): Ref {
  return whileShown((element) => {
    const canvas = new Canvas(element);
    let cells: readonly number[] = [];
    const stop = effect(() => {
      const line = board.swipe.line.value;
      // Those that it has left stay until they have shrunk.
      cells = [...new Set([...cells, ...(line?.cells ?? [])])].filter((cell) => board.cells[cell].selection.value);
      post(sketchOf(board, canvas.number, line, cells));
      // Not when the worker has cleared it, but with the line on the found word, which takes its place.
      canvas.element.style.visibility = line ? '' : 'hidden';
    });
    return () => {
      stop();
      canvas.close();
    };
  });
}

function sketchOf(board: Board, stage: number, line: Line | undefined, cells: readonly number[]): Sketch {
  const { puzzle, sizes, halfTurn, fadedLetters } = board;
  const pixel = Positioning.getValueInPixel(1) * devicePixelRatio;
  return {
    stage,
    width: Math.round(puzzle.columns * sizes.cell * pixel),
    height: Math.round(puzzle.rows * sizes.cell * pixel),
    unit: sizes.cell * pixel,
    font: `900 ${sizes.font * pixel}px Lato`,
    isUpsideDown: halfTurn.isTurned(),
    swelling: SWELLING,
    lines: line ? [...linesOf(board, line), ...cells.flatMap((cell) => markOn(board, cell) ?? [])] : [],
    letters: cells.map((number) => {
      const { letter, selection } = board.cells[number];
      const isBare = selection.value === 'left' && !markOn(board, number);
      return {
        number,
        letter,
        middle: middleOf(puzzle, number),
        scale: selection.value === 'newest' ? 1.25 : 1,
        color: shadeOf(fadedLetters.value.get(number)?.()) ?? (isBare ? '#1d2433' : '#fff'),
      };
    }),
  };
}

function linesOf({ puzzle, sizes, swipe, halfTurn }: Board, { cells, end }: Line): Sketch['lines'] {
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
function markOn({ puzzle, sizes, hintMarks }: Board, cell: number): Sketch['lines'][number] | undefined {
  const mark = hintMarks.value.get(cell);
  if (!mark || mark.opacity?.() === 0) return;
  const middle = middleOf(puzzle, cell);
  return { from: middle, to: middle, width: (sizes.font + 30) / sizes.cell, color: colorsOf(mark.color).swipe };
}
