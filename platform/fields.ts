import type { Signal } from '@preact/signals';
import { hideKeyboard } from './frame.ts';
import { type Ref, whileShown } from './refs.ts';
import { tap } from './touch.ts';

/** Has a text field show a text and change it: `<input {...bound(name)} />`. */
export function bound(text: Signal<string>) {
  return {
    // The signal itself would write each letter back, and Safari then puts the cursor at the end.
    value: text.value,
    onInput: ({ currentTarget }: { currentTarget: HTMLInputElement | HTMLTextAreaElement }) => {
      text.value = currentTarget.value;
    },
  };
}

/**
 * Keeps a text field to what `clean` leaves in it, and to a length. What is too much isn't taken in, and the cursor
 * stays where the player writes. A word that an on-screen keyboard is still composing stays as it is until then: the
 * keyboard would write it a second time.
 */
export function limited<Field extends HTMLInputElement | HTMLTextAreaElement>(
  clean: (text: string) => string,
  length: number,
): Ref<Field> {
  return whileShown((field) => {
    let isComposing = false;
    /** A text that comes longer may become shorter. */
    let most = Math.max(length, field.value.length);
    const follow = ({ type }: Event) => {
      // Not every phone's input events tell it.
      if (type !== 'input') isComposing = type === 'compositionstart';
      if (isComposing) return;
      const { value, selectionEnd } = field;
      const cursor = selectionEnd ?? value.length;
      const after = clean(value.slice(cursor));
      const before = clean(value.slice(0, cursor)).slice(0, Math.max(0, most - after.length));
      const text = before + after;
      most = Math.max(length, text.length);
      if (text === value) return;
      field.value = text;
      field.setSelectionRange(before.length, before.length);
      // What listens to the field has heard the text as it came.
      field.dispatchEvent(new Event('input', { bubbles: true }));
    };
    const end = new AbortController();
    for (const type of ['input', 'compositionstart', 'compositionend']) {
      field.addEventListener(type, follow, { signal: end.signal });
    }
    return () => end.abort();
  });
}

/** For what lies around a field: touched, it ends the writing. */
export const closeKeyboard = tap({ up: hideKeyboard });

const refuse = (event: Event) => event.preventDefault();

/**
 * For a button that goes with a field: pressed, it would take the focus from there and close the keyboard. And after a
 * touch, browsers press a mouse as well, on whatever lies there by then: that would take the focus, too, or give it back.
 */
export const keepKeyboard = whileShown((button) => {
  // For good: a button that goes when it is pressed is gone before the touch has ended.
  for (const type of ['touchend', 'mousedown']) button.addEventListener(type, refuse);
  return () => {};
});
