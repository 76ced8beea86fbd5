import type { Settings } from '../../wire/Settings.ts';

/** What the package gets from the game that it lives in. */
interface Game {
  settings: Settings;
  /** Shows a text for a moment. */
  showToast(message: string): void;
}

export let game: Game;

export function set(given: Game): void {
  game = given;
}
