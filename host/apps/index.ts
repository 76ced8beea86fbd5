import type { ReadonlySignal } from '@preact/signals';
import type { PictureName } from '../../platform/pictures.ts';
import type { Host } from '../index.ts';
import { settleInventory } from '../inventory.ts';
import { identity } from '../savedGame.ts';
import { club } from './club/index.ts';
import { placeDoors } from './doorPlaces.ts';
import { help } from './help.ts';
import { letterHunt } from './letterHunt/index.ts';
import { miniGames } from './miniGames/index.ts';

/*
 * What the app around the game opens by itself. Each application has a file here and its place in the list; the game draws
 * it, and hears from the file all that the app knows. Whoever has a door stands on the title page and, later, on the landing page.
 */

export interface Application {
  /** The ends of addresses that open it: "#team" opens "team". */
  readonly routes: readonly string[];
  open(host: Host, route: string): unknown;
  /** Once the game's first screen stands: for what goes on while the application is closed. */
  begin?(host: Host): void;
  readonly door?: Door;
}

export interface Door {
  readonly name: string;
  readonly picture: PictureName;
  /** The picture's width on a tile of 216. */
  readonly width: number;
  /** What the tile has behind it, as CSS. */
  readonly background: string;
  /** How much waits there for the player. */
  readonly waiting?: ReadonlySignal<number>;
  /** A few words above it. Empty if there is nothing to say. */
  readonly news?: ReadonlySignal<string>;
  /** There is nothing behind it for now, and nobody sees it. */
  readonly isClosed?: ReadonlySignal<boolean>;
  /** On the landing page there is room for three. */
  readonly isAtTitleOnly?: boolean;
}

export interface OpenDoor extends Door {
  open(): void;
}

/** In the dock's order. */
const applications: readonly Application[] = [club, letterHunt, miniGames, help];

/** Opens an application over the game. The game knows more routes than those that have a file here. */
export function openApplication(host: Host, route: string): void {
  const application = applications.find(({ routes }) => routes.includes(route));
  if (application) application.open(host, route);
  // The game says so itself when it doesn't know the route.
  else host.send({ route: route as 'llp', ...identity() });
}

/** The game's first screen stands. An address may say what is to be opened over it. */
export function begin(host: Host, address: string): void {
  settleInventory(host);
  for (const application of applications) application.begin?.(host);
  const doors = applications.flatMap(({ door, routes: [route = ''] }) =>
    door ? { ...door, open: () => openApplication(host, route) } : [],
  );
  placeDoors(doors);
  // Last: whoever follows the pages from then on hears only of the application's own.
  const route = address.replace(/^#/, '');
  if (route) openApplication(host, route);
}
