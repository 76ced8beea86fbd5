import { LetterGrid } from '../../../widgets/letters/LetterGrid.tsx';
import type { Letters } from '../../../widgets/letters/Letters.ts';
import css from './SearchBoard.module.css';

/** The letters of a word search, on a board of their own. */
export function SearchBoard({ letters }: { letters: Letters }) {
  return (
    <div class={css.board}>
      <LetterGrid letters={letters} />
    </div>
  );
}
