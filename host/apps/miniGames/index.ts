import * as navigation from '../../../platform/navigation/index.ts';
import type { Host } from '../../index.ts';
import type { Application } from '../index.ts';

/** A row of the sheet. */
export interface MiniGame {
  readonly name: string;
  readonly line: string;
  /** By its name on the content server. */
  readonly picture: string;
  /** Of the picture's side that carries the words. */
  readonly dark: string;
  /** What the finger does there: these letters, in one of the looks that the sheet has. */
  readonly letters: string;
  readonly look: 'line' | 'rings' | 'blocks' | 'answer' | 'boxes';
  open(host: Host): unknown;
}

/** From top to bottom. */
const games: readonly MiniGame[] = [];

declare module '../../../platform/navigation/views.ts' {
  interface Views {
    MiniGamesSheet: unknown;
  }
}

function open(host: Host): void {
  navigation.addViews({ MiniGamesSheet: () => import('./MiniGamesSheet.tsx') });
  navigation.showSheet({ view: 'MiniGamesSheet', props: { host, games }, duration: 260, reverseDuration: 180 });
}

/** Small games of a few minutes each. The sheet stays open below the one that is played. */
export const miniGames: Application = {
  routes: ['minigames'],
  open,
  door: {
    name: 'Mini-games',
    picture: 'apps/mini_games.png',
    width: 160,
    background: 'linear-gradient(#b9a6ff, #5a4be6)',
  },
};
