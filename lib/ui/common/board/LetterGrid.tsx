import { computed } from '@preact/signals';
import { useMemo } from 'preact/hooks';
import { moves } from '../../../../platform/motion/moves.ts';
import { refs } from '../../../../platform/refs.ts';
import { type Grid, middleOf } from '../../../coreQV/minigames/common/LetterMatrix.ts';
import * as QVGestureDetector from '../../CustomWidgets/QVGestureDetector.ts';
import type { Board, FoundLine } from './Board.ts';
import type { Cell } from './Cell.ts';
import css from './LetterGrid.module.css';
import { colorsOf } from './lineColors.ts';

interface Props {
  board: Board;
  /** Opacity of the letters that belong to no found word. */
  fade: () => number;
}

/** The letters, and the lines on them. They turn as one: a turned grid is the same grid seen from the other side. */
export function LetterGrid({ board, fade }: Props) {
  const { rows, columns } = board.puzzle;
  const { cell, font, line } = board.sizes;
  const width = line / cell;
  const motion = useMemo(() => motionOf(board, fade), [board]);
  return (
    <div
      class={css.grid}
      style={{ '--rows': rows, '--columns': columns, '--cell': cell, '--font': font }}
      ref={motion.grid}
    >
      <FoundLines board={board} />
      <svg class={css.lines} viewBox={`0 0 ${columns} ${rows}`} aria-hidden="true" ref={motion.swipe}>
        <polyline stroke="#1d243324" stroke-width={width + 7 / cell} />
        <polyline stroke="currentcolor" stroke-width={width} />
      </svg>
      <div class={css.letters} ref={motion.letters}>
        {board.cells.map((cell, i) => (
          <div key={cell} ref={motion.cells[i]}>
            {cell.letter}
          </div>
        ))}
      </div>
    </div>
  );
}

function motionOf(board: Board, fade: () => number) {
  const { halfTurn, swipe } = board;
  return {
    grid: moves({
      transform: () => `rotate(${halfTurn.degrees()}deg) scale(${halfTurn.scale()})`,
      draw: (element) => {
        element.style.setProperty('--fade', String(fade()));
        element.style.setProperty('--upright', `${-halfTurn.degrees()}deg`);
      },
    }),
    letters: refs(board.lettersKey.ref, QVGestureDetector.onePointer, QVGestureDetector.pan(swipe.handlers)),
    cells: board.cells.map((cell, i) => refs(cell.key.ref, showLetter(board, cell, i))),
    swipe: refs(
      moves({
        draw: ({ style }) => {
          style.color = colorsOf(swipe.color.value).swipe;
        },
      }),
      moves({ draw: (strokes) => drawSwipe(board, strokes) }),
    ),
  };
}

function showLetter(board: Board, cell: Cell, index: number) {
  // Every letter is asked when one of them changes; only that one is drawn.
  const hint = computed(() => board.hintMarks.value.get(index));
  const opacity = computed(() => board.fadedLetters.value.get(index));
  const isOnLine = computed(() => board.lines.value.some(({ cells }) => cells.includes(index)));
  return moves({
    transform: () => (cell.flight.value ? `scale(${cell.flight.value.lineScale()})` : ''),
    draw: (element) => {
      const mark = hint.value;
      const shown = mark ? (mark.opacity?.() ?? 1) : 0;
      const faded = opacity.value;
      const selection = cell.selection.value;
      const isWhite = selection || shown > 0.5;
      const classes = [
        css.letter,
        isOnLine.value && css.found,
        shown > 0 && css.hinted,
        selection === 'newest' && css.newest,
      ];
      element.setAttribute('class', classes.filter(Boolean).join(' '));
      element.style.color = faded ? `rgba(0, 0, 0, ${faded()})` : isWhite ? '#fff' : '';
      if (!mark) return;
      element.style.setProperty('--mark', colorsOf(mark.color).swipe);
      element.style.setProperty('--shown', String(shown));
    },
  });
}

/** Only points change under the finger: unlike those of a path, they aren't a matter of style to the browser. */
function drawSwipe({ puzzle, swipe, sizes, halfTurn }: Board, strokes: Element): void {
  const line = swipe.line.value;
  const start = line && middleOf(puzzle, line.cells[0] ?? 0);
  const pointsAt = (drop: number) => (start ? `${start.x},${start.y + drop} ${line.end.x},${line.end.y + drop}` : '');
  strokes.lastElementChild?.setAttribute('points', pointsAt(0));
  // The line floats a little.
  strokes.firstElementChild?.setAttribute('points', pointsAt((halfTurn.isTurned() ? -6 : 6) / sizes.cell));
}

function FoundLines({ board }: { board: Board }) {
  const { rows, columns } = board.puzzle;
  return (
    <svg class={css.lines} viewBox={`0 0 ${columns} ${rows}`} aria-hidden="true">
      {board.lines.value.map((line, i) => (
        <path
          key={i}
          d={pathOf(board.puzzle, line)}
          stroke={colorsOf(line.color).found}
          ref={moves({
            draw: (path) => {
              const width = (board.sizes.line / board.sizes.cell) * (line.flight?.lineScale() ?? 1);
              path.setAttribute('stroke-width', String(width));
            },
          })}
        />
      ))}
    </svg>
  );
}

function pathOf(grid: Grid, { start, end }: FoundLine): string {
  const [from, to] = [middleOf(grid, start), middleOf(grid, end)];
  return `M${from.x} ${from.y}L${to.x} ${to.y}`;
}
