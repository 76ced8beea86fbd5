import { computed } from '@preact/signals';
import { moves } from '../../../../platform/motion/moves.ts';
import { type Ref, refs } from '../../../../platform/refs.ts';
import type { LetterPicker } from './LetterPicker.ts';

/** Keeps a tile in its place, and gives it a class while the finger has it. */
export function tileRef(letters: LetterPicker, tile: number, selected: string): Ref {
  // All of them are asked when the selection changes; only this one's element is drawn anew.
  const isSelected = computed(() => letters.selected.value.includes(tile));
  return refs(
    moves({
      transform() {
        const { x, y } = letters.placeOf(tile);
        return `translate(${x}px, ${y}px)`;
      },
    }),
    moves({ draw: ({ classList }) => void classList.toggle(selected, isSelected.value) }),
  );
}
