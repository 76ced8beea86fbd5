import { isMap, parseJson } from '../platform/record.ts';

/** The game's number; −1 is none. */
export let gid = -1;
/** The platform: 0 is Android, 1 is iOS. */
export let trackingClient = -1;

/** Where a file of the adverts lies: each game has its own. */
export const pathOf = (name: string) => `/flutter-${gid}-${name}`;

/** Takes over what the game, or the app around it, says of itself. What the JSON leaves out stays as it is. */
export function init(json: string): void {
  const config = parseJson(json);
  if (!isMap(config)) return;
  gid = wholeNumber(config.g) ?? gid;
  trackingClient = wholeNumber(config.c) ?? trackingClient;
}

function wholeNumber(value: unknown): number | undefined {
  return /^\d+$/.test(`${value}`) ? Number(value) : undefined;
}
