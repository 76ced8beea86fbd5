import * as GameController from '../../../game/GameController/index.ts';
import * as SoundController from '../../../game/SoundController.ts';
import { Letters } from '../../../widgets/letters/Letters.ts';
import * as BasePopup from '../../../widgets/popups/BasePopup.ts';
import type { Board } from './Board.ts';
import { colorsOf } from './lineColors.ts';
import { settle } from './outcomes.ts';

/** A puzzle's letters: straight swipes over them are words, which the label spells and which bring something. */
export function puzzleLetters(board: Board): Letters {
  const { puzzle, sizes, halfTurn, label } = board;
  const { letters, rows, columns } = puzzle;
  const spell = () => {
    const { line, color } = board.letters.swipe;
    const word = line.peek();
    if (word) label.show(board.letters.wordOf(word.cells), color.peek());
  };
  return new Letters(board, {
    letters,
    rows,
    columns,
    sizes,
    turning: halfTurn,
    colorsOf,
    colorFrom: (start) => board.colorFrom(start),
    canSwipe: () => puzzle.canSwipe(),
    guidedCells: () => puzzle.guidedCells?.(),
    touched(isDown) {
      GameController.setLastGameActionTime();
      puzzle.touched?.(isDown);
    },
    spelled({ cells }, isFirst) {
      // The line alone answers the touch: together they would take a slow phone another frame.
      if (isFirst) board.onceShown(spell);
      else spell();
      SoundController.playWordFormedLetterSound(cells.length);
    },
    swiped(line, { pixels, moves }) {
      settle(board, {
        cells: BasePopup.getIsAnyPopupOpen() ? [] : (line?.cells ?? []),
        direction: line?.direction ?? 0,
        speed: (pixels / moves).toFixed(1),
        summary: `${pixels.toFixed(1)}_${moves}`,
      });
    },
  });
}
