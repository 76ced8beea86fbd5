import type { Settings } from '../../wire/Settings.ts';

export type { Settings } from '../../wire/Settings.ts';

let settings: Settings | undefined;

/** Once, before anything else starts: the app around the game knows them. */
export function set(given: Settings): void {
  settings = given;
}

export function get(): Settings {
  if (!settings) throw new Error('The game was started without settings.');
  return settings;
}
