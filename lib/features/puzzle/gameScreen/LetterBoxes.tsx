import { computed } from '@preact/signals';
import { useState } from 'preact/hooks';
import { moves } from '../../../../platform/motion/moves.ts';
import { Owner, useOwned } from '../../../../platform/Owner.ts';
import * as GameController from '../../../game/GameController/index.ts';
import type { Board } from '../board/Board.ts';
import { useRecord } from '../board/useRecord.ts';
import css from './LetterBoxes.module.css';

interface Props {
  word: string;
  board: Board;
}

/** An answer that the player sees only as boxes, until hints fill them or it is found. Then it becomes a plain bar. */
export function LetterBoxes({ word, board }: Props) {
  const { bar } = useOwned(() => new BoxesState(word, board));
  const [motion] = useState(() => ({
    boxes: moves({ opacity: () => 1 - bar.value }),
    bar: moves({ opacity: () => bar.value }),
  }));
  const isFound = useRecord(board, () => word in board.puzzle.record.foundWords);
  const flight = board.flightOf(word);
  const shown = useRecord(board, () => GameController.puzzleData.hintsData[word]?.letters.join(''));
  return (
    <div class={css.word} style={{ '--drop': GameController.currentColorData.value.d }}>
      <div class={css.boxes} ref={motion.boxes}>
        {[...word].map((letter, i) => {
          const hint = board.hints.letterOf(word, i);
          const isFilled = isFound || shown?.[i] === '1';
          const scale = () => flight?.boxScale() ?? hint?.boxScale() ?? 1;
          return (
            <span key={i} class={css.box} ref={board.answerWordKeys[word][i].ref}>
              {isFilled && (
                <span class={css.letter} ref={moves({ scale })}>
                  {letter}
                </span>
              )}
            </span>
          );
        })}
      </div>
      <div class={css.bar} ref={motion.bar}>
        {word}
      </div>
    </div>
  );
}

class BoxesState extends Owner {
  readonly bar;

  constructor(word: string, board: Board) {
    super();
    const isFound = word in board.puzzle.record.foundWords;
    this.bar = this.controller(500, { value: isFound ? 1 : 0 });
    const flight = computed(() => board.flightOf(word));
    this.effect(() => {
      if (flight.value) this.after(1380, () => void this.bar.forward());
    });
  }
}
