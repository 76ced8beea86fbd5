import { type ReadonlySignal, signal } from '@preact/signals';
import type { Stop } from '../../platform/clock.ts';
import * as navigation from '../../platform/navigation/index.ts';
import type { PictureName } from '../../platform/pictures.ts';
import type { Host } from '../index.ts';
import { settleInventory } from '../inventory.ts';
import { identity } from '../savedGame.ts';
import { club } from './club/index.ts';
import { isAtTitle } from './gamePages.ts';
import { help } from './help.ts';
import { letterHunt } from './letterHunt/index.ts';
import { miniGames } from './miniGames/index.ts';

/*
 * What the app around the game opens by itself. Each application has a file here and its place in the list; the game draws
 * it, and hears from the file all that the app knows. Whoever has a door stands in the dock at the title page's foot.
 */

export interface Application {
  /** The ends of addresses that open it: "#team" opens "team". */
  readonly routes: readonly string[];
  open(host: Host, route: string): unknown;
  /** Once the game's first screen stands: for what goes on while the application is closed. */
  begin?(host: Host): void;
  readonly door?: Door;
}

interface Door {
  readonly name: string;
  readonly picture: PictureName;
  /** The picture's width on a tile of 216. */
  readonly width: number;
  /** What the tile has behind it, as CSS. */
  readonly background: string;
  /** How much waits there for the player. */
  readonly waiting?: ReadonlySignal<number>;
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
  if (doors.length > 0) followTitle(doors);
  // Last: whoever follows the pages from then on hears only of the application's own.
  const route = address.replace(/^#/, '');
  if (route) openApplication(host, route);
}

declare module '../../platform/navigation/views.ts' {
  interface Views {
    Dock: unknown;
  }
}

export function followTitle(doors: readonly OpenDoor[]): Stop {
  const isShown = signal(false);
  let isThere = false;
  const look = () => {
    isShown.value = isAtTitle();
    if (!isShown.peek() || isThere) return;
    // From then on it stays, below all that opens over the game's pages.
    isThere = true;
    navigation.insertOverlay('Dock', { doors, isShown });
  };
  navigation.addViews({ Dock: () => import('./Dock.tsx') });
  look();
  return navigation.onPage(look);
}
