import type { Settings } from '../../wire/Settings.ts';

/** What the package gets from the game that it lives in. */
export interface Game {
  settings: Settings;
  /** Shows a text for a moment. */
  showToast(message: string): void;
  /** Writes the game, and with it asks the package to `saveProgress`. Answers whether the device has kept it. */
  save(): Promise<boolean>;
}

export let game: Game;

export function set(given: Game): void {
  game = given;
}
