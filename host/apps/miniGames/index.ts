import type { ReadonlySignal } from '@preact/signals';
import * as navigation from '../../../platform/navigation/index.ts';
import type { Host } from '../../index.ts';
import type { Application } from '../index.ts';
import { payPrizes } from './prizes.ts';
import * as quizzes from './quizzes.ts';
import { countTickets } from './tickets.ts';
import { TimedGame } from './timed.ts';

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
  /** When it can be played again, such as "in 5 puzzles". Empty if it can be now. */
  readonly opens?: ReadonlySignal<string>;
  /** Resolves when there is nothing more to wait for. */
  open(host: Host): Promise<void>;
}

const search = new TimedGame('WordSearch', 'word_search', 'search', 'Word Search Tournament');
const rush = new TimedGame('LetterRush', 'anagram', 'rush', 'Letter Rush Tournament');
const blocks = new TimedGame('Boggle', 'boggle', 'blocks', 'Letter Block Tournament');

const timed = [search, rush, blocks];

/** From top to bottom. */
const games: readonly MiniGame[] = [
  {
    name: 'Word Search',
    line: 'Two minutes, one board',
    picture: 'search',
    dark: '#b8313ce6',
    letters: 'SUN',
    look: 'line',
    open: (host) => search.open(host),
  },
  {
    name: 'Letter Rush',
    line: 'Words out of one word',
    picture: 'rush',
    dark: '#1c66c9e6',
    letters: 'BEE',
    look: 'rings',
    open: (host) => rush.open(host),
  },
  {
    name: 'Letter Block',
    line: 'Words around corners',
    picture: 'blocks',
    dark: '#5a3bd0e6',
    letters: 'HUG',
    look: 'blocks',
    open: (host) => blocks.open(host),
  },
  {
    name: 'Spelling',
    line: 'One of four is right',
    picture: 'stage',
    dark: '#4b1c9ce6',
    letters: 'Balloon',
    look: 'answer',
    opens: quizzes.opens,
    open: quizzes.openSpelling,
  },
  {
    name: 'Guess The Clue',
    line: 'Swipe the answer',
    picture: 'clue',
    dark: '#0d2f73e6',
    letters: 'OR ',
    look: 'boxes',
    open: quizzes.openClues,
  },
];

declare module '../../../platform/navigation/views.ts' {
  interface Views {
    MiniGamesSheet: unknown;
  }
}

function open(host: Host): void {
  countTickets();
  quizzes.countRest();
  for (const { rivals } of timed) rivals.renew();
  payPrizes(host);
  navigation.addViews({ MiniGamesSheet: () => import('./MiniGamesSheet.tsx') });
  navigation.showSheet({ view: 'MiniGamesSheet', props: { host, games }, duration: 260, reverseDuration: 180 });
}

/** Small games of a few minutes each. The sheet stays open below the one that is played. */
export const miniGames: Application = {
  routes: ['minigames'],
  open,
  begin(host) {
    for (const game of timed) game.serve(host);
    quizzes.serve(host);
  },
  door: {
    name: 'Mini-games',
    picture: 'apps/mini_games.png',
    width: 160,
    background: 'linear-gradient(#b9a6ff, #5a4be6)',
  },
};
