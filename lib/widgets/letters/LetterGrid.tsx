import { computed } from '@preact/signals';
import { useState } from 'preact/hooks';
import { moves } from '../../../platform/motion/moves.ts';
import { refs } from '../../../platform/refs.ts';
import * as QVGestureDetector from '../QVGestureDetector.ts';
import { shadeOf } from './ink.ts';
import css from './LetterGrid.module.css';
import { type Grid, middleOf } from './LetterMatrix.ts';
import type { FoundLine, Letters } from './Letters.ts';
import { movingLines } from './movingLines.ts';

interface Props {
  letters: Letters;
  /** Opacity of the letters that belong to no found word. */
  fade?: () => number;
}

/** The letters, and the lines on them. They turn as one: a turned grid is the same grid seen from the other side. */
export function LetterGrid({ letters, fade }: Props) {
  const { rows, columns, sizes, foundInk } = letters.game;
  const [motion] = useState(() => motionOf(letters, fade));
  const look = { '--cell': sizes.cell, '--font': sizes.font, '--found-ink': foundInk };
  return (
    <div class={css.grid} style={{ '--rows': rows, '--columns': columns, ...look }} ref={motion.grid}>
      <FoundLines letters={letters} />
      <div class={css.letters} ref={motion.letters}>
        {letters.cells.map((cell, i) => (
          <div key={cell} style={placeOf(letters.game, i)} ref={motion.cells[i]}>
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

function motionOf(letters: Letters, fade = () => 1) {
  const { swipe, game } = letters;
  const degrees = () => game.turning?.degrees() ?? 0;
  return {
    grid: moves({
      transform: () => `rotate(${degrees()}deg) scale(${game.turning?.scale() ?? 1})`,
      draw: (element) => {
        element.style.setProperty('--fade', String(fade()));
        const turned = degrees() % 360;
        // Each letter that is turned, if only by nothing, has the browser sort one more layer in every frame.
        element.style.setProperty('--upright', turned ? `${-turned}deg` : 'none');
      },
    }),
    letters: refs(letters.key.ref, QVGestureDetector.onePointer, QVGestureDetector.pan(swipe.handlers)),
    cells: letters.cells.map((cell, i) => refs(cell.key.ref, showLetter(letters, i))),
    movingLines: movingLines(letters),
  };
}

function showLetter({ game, marks, faded, lines }: Letters, index: number) {
  // Every letter is asked when one of them changes; only that one is drawn.
  const mark = computed(() => marks.value.get(index));
  const opacity = computed(() => faded.value.get(index));
  const isOnLine = computed(() => lines.value.some(({ cells }) => cells.includes(index)));
  const shown = computed(() => (mark.value ? (mark.value.opacity?.() ?? 1) : 0));
  const isMarked = computed(() => shown.value > 0);
  return refs(
    moves({
      draw: (element) => {
        const classes = [css.letter, isOnLine.value && css.found, isMarked.value && css.marked];
        element.setAttribute('class', classes.filter(Boolean).join(' '));
      },
    }),
    moves({
      draw: ({ style }) => {
        style.color = shadeOf(opacity.value?.()) ?? (shown.value > 0.5 ? '#fff' : '');
        if (!mark.value) return;
        style.setProperty('--mark', game.colorsOf(mark.value.color).swipe);
        style.setProperty('--shown', String(shown.value));
      },
    }),
  );
}

function FoundLines({ letters }: { letters: Letters }) {
  const { game, lines } = letters;
  const { rows, columns, sizes } = game;
  return (
    <svg class={css.lines} viewBox={`0 0 ${columns} ${rows}`} stroke-width={sizes.line / sizes.cell} aria-hidden="true">
      {lines.value.map((line) => (
        <path key={line} d={pathOf(game, line)} stroke={game.colorsOf(line.color).found} />
      ))}
    </svg>
  );
}

function pathOf(grid: Grid, { start, end }: FoundLine): string {
  const [from, to] = [middleOf(grid, start), middleOf(grid, end)];
  return `M${from.x} ${from.y}L${to.x} ${to.y}`;
}
