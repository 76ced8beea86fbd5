import { computed } from '@preact/signals';
import { useState } from 'preact/hooks';
import { moves } from '../../../../platform/motion/moves.ts';
import { refs } from '../../../../platform/refs.ts';
import * as QVGestureDetector from '../../../widgets/QVGestureDetector.ts';
import type { Board, FoundLine } from './Board.ts';
import type { Cell } from './Cell.ts';
import css from './LetterGrid.module.css';
import { type Grid, middleOf } from './LetterMatrix.ts';
import { colorsOf, shadeOf } from './lineColors.ts';
import { swipeLine } from './swipeLine.ts';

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
      <div class={css.swipe} ref={motion.swipe} />
      <div class={css.letters} ref={motion.letters}>
        {board.cells.map((cell, i) => (
          <div key={cell} style={placeOf(board.puzzle, i)} ref={motion.cells[i]}>
            <span class={css.glyph}>{cell.letter}</span>
          </div>
        ))}
      </div>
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
    cells: board.cells.map((cell, i) => refs(cell.key.ref, showLetter(board, cell, i))),
    swipe: swipeLine(board),
  };
}

function showLetter(board: Board, cell: Cell, index: number) {
  // Every letter is asked when one of them changes; only that one is drawn.
  const hint = computed(() => board.hintMarks.value.get(index));
  const opacity = computed(() => board.fadedLetters.value.get(index));
  const isOnLine = computed(() => board.lines.value.some(({ cells }) => cells.includes(index)));
  const shown = computed(() => (hint.value ? (hint.value.opacity?.() ?? 1) : 0));
  const isHinted = computed(() => shown.value > 0 && !cell.selection.value);
  return refs(
    moves({
      transform: () => (cell.flight.value ? `scale(${cell.flight.value.lineScale.value})` : ''),
      draw: (element) => {
        const { value } = cell.selection;
        const classes = [css.letter, isOnLine.value && css.found, isHinted.value && css.hinted];
        if (value) classes.push(css.painted, value === 'newest' && css.newest);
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
  return (
    <svg class={css.lines} viewBox={`0 0 ${columns} ${rows}`} aria-hidden="true">
      {board.lines.value.map((line) => (
        <Swelling key={line} line={line} board={board} />
      ))}
    </svg>
  );
}

function Swelling({ line, board }: { line: FoundLine; board: Board }) {
  const width = board.sizes.line / board.sizes.cell;
  const [swelling] = useState(() =>
    moves({
      draw: (path) => path.setAttribute('stroke-width', String(width * (line.flight?.lineScale.value ?? 1))),
    }),
  );
  return <path d={pathOf(board.puzzle, line)} stroke={colorsOf(line.color).found} ref={swelling} />;
}

function pathOf(grid: Grid, { start, end }: FoundLine): string {
  const [from, to] = [middleOf(grid, start), middleOf(grid, end)];
  return `M${from.x} ${from.y}L${to.x} ${to.y}`;
}
