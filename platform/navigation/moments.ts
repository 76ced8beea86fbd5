import { computed, signal } from '@preact/signals';
import type { Stop } from '../clock.ts';

/* What a page tells of itself to whoever has something to say on it. */

const shades = signal(0);
/** The game darkens a page to explain something on it. */
export const isExplaining = computed(() => shades.value > 0);

export function explain(): Stop {
  shades.value = shades.peek() + 1;
  return () => {
    shades.value = shades.peek() - 1;
  };
}

/** A page with much to show has come to its end, and the player hasn't gone on yet. */
export const isPausing = signal(false);
