import { useComputed } from '@preact/signals';
import type { Board } from './Board.ts';

/**
 * What a view shows of the puzzle's record: a text, a number, whether something is so. The view is drawn anew only when
 * that is another one, and not with every found word.
 */
export function useRecord<T extends string | number | boolean | undefined>(board: Board, read: () => T): T {
  return useComputed(() => {
    board.changes.value;
    return read();
  }).value;
}
