import { computed } from '@preact/signals';
import { useState } from 'preact/hooks';
import { moves } from '../../../../platform/motion/moves.ts';
import { refs } from '../../../../platform/refs.ts';
import * as QVGestureDetector from '../../../widgets/QVGestureDetector.ts';
import type { Board, FoundLine } from './Board.ts';
import css from './LetterGrid.module.css';
import { type Grid, middleOf } from './LetterMatrix.ts';
import { colorsOf, shadeOf } from './lineColors.ts';
import { movingLines } from './movingLines.ts';

interface Props {
  board: Board;
  /** Opacity of the letters that belong to no found word. */
  fade: () => number;
}

/** The letters, and the lines on them. They turn as one: a turned grid is the same grid seen from the other side. */
export function LetterGrid({ board, fade }: Props) {
  const { rows, columns } = board.puzzle;
  const { cell, font } = board.sizes;
  const [motion] = useState(() => motionOf(board, fade));
  return (
    <div
      class={css.grid}
      style={{ '--rows': rows, '--columns': columns, '--cell': cell, '--font': font }}
      ref={motion.grid}
    >
      <FoundLines board={board} />
      <div class={css.letters} ref={motion.letters}>
        {board.cells.map((cell, i) => (
          <div key={cell} style={placeOf(board.puzzle, i)} ref={motion.cells[i]}>
            {cell.letter}
          </div>
        ))}
      </div>
      <div class={css.movingLines} ref={motion.movingLines} />
    </div>
  );
}

/** No variables: with its own, the browser takes four times as long for each frame in which a letter moves. */
function placeOf({ rows, columns }: Grid, cell: number) {
  return { left: `${(100 * (cell % columns)) / columns}%`, top: `${(100 * Math.floor(cell / columns)) / rows}%` };
}

function motionOf(board: Board, fade: () => number) {
  const { halfTurn, swipe } = board;
  return {
    grid: moves({
      transform: () => `rotate(${halfTurn.degrees()}deg) scale(${halfTurn.scale()})`,
      draw: (element) => {
        element.style.setProperty('--fade', String(fade()));
        const turned = halfTurn.degrees() % 360;
        // Each letter that is turned, if only by nothing, has the browser sort one more layer in every frame.
        element.style.setProperty('--upright', turned ? `${-turned}deg` : 'none');
      },
    }),
    letters: refs(board.lettersKey.ref, QVGestureDetector.onePointer, QVGestureDetector.pan(swipe.handlers)),
    cells: board.cells.map((cell, i) => refs(cell.key.ref, showLetter(board, i))),
    movingLines: movingLines(board),
  };
}

function showLetter(board: Board, index: number) {
  // Every letter is asked when one of them changes; only that one is drawn.
  const hint = computed(() => board.hintMarks.value.get(index));
  const opacity = computed(() => board.fadedLetters.value.get(index));
  const isOnLine = computed(() => board.lines.value.some(({ cells }) => cells.includes(index)));
  const shown = computed(() => (hint.value ? (hint.value.opacity?.() ?? 1) : 0));
  const isHinted = computed(() => shown.value > 0);
  return refs(
    moves({
      draw: (element) => {
        const classes = [css.letter, isOnLine.value && css.found, isHinted.value && css.hinted];
        element.setAttribute('class', classes.filter(Boolean).join(' '));
      },
    }),
    moves({
      draw: ({ style }) => {
        style.color = shadeOf(opacity.value?.()) ?? (shown.value > 0.5 ? '#fff' : '');
        if (!hint.value) return;
        style.setProperty('--mark', colorsOf(hint.value.color).swipe);
        style.setProperty('--shown', String(shown.value));
      },
    }),
  );
}

function FoundLines({ board }: { board: Board }) {
  const { rows, columns } = board.puzzle;
  const { cell, line } = board.sizes;
  return (
    <svg class={css.lines} viewBox={`0 0 ${columns} ${rows}`} stroke-width={line / cell} aria-hidden="true">
      {board.lines.value.map((line) => (
        <path key={line} d={pathOf(board.puzzle, line)} stroke={colorsOf(line.color).found} />
      ))}
    </svg>
  );
}

function pathOf(grid: Grid, { start, end }: FoundLine): string {
  const [from, to] = [middleOf(grid, start), middleOf(grid, end)];
  return `M${from.x} ${from.y}L${to.x} ${to.y}`;
}
