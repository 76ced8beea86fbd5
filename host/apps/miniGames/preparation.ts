import type { Quiz, TimedGame } from '../../../platform/contract.ts';
import * as files from '../../../platform/files.ts';
import * as navigation from '../../../platform/navigation/index.ts';
import type { Host } from '../../index.ts';
import { waitForFirst } from '../firstOpening.ts';

/** By the names that ask for them, where the game has its puzzles on the device. */
const packs = {
  word_search: '/content/word_search_puzzles_enc.txt',
  anagram: '/content/anagram_puzzles_enc.txt',
  boggle: '/content/boggle_puzzles_enc.txt',
  guess_right_word: '/content/guess_right_word_enc.txt',
  guess_the_clue: '/content/guess_the_clue_enc.txt',
};
export type PackName = keyof typeof packs;

/** Of the packs that were asked for, so many haven't come yet. */
let missing = 0;
/** The player waits for one of them. */
let look = () => {};

/** What a game needs before its first opening: the puzzles on the device, then the game itself. */
export class Preparation {
  private isReady = false;
  private tell = (_isThere: boolean) => {};

  /** The game's own name, and that of its puzzles' pack. */
  constructor(
    private readonly name: TimedGame | Quiz,
    private readonly pack: PackName,
  ) {}

  /** The game has said that it can be opened. */
  readonly complete = (): void => {
    this.isReady = true;
    this.tell(true);
  };

  /** Answers whether it is there and the player still waits for it. */
  async get(host: Host): Promise<boolean> {
    // Once they have closed the sheet, they may be in the middle of a puzzle.
    return this.isReady || waitForFirst(host, this.load(host), () => navigation.isCovered.peek());
  }

  private load(host: Host): Promise<boolean> {
    const game = new Promise<boolean>((resolve) => {
      this.tell = resolve;
    });
    look = () => {
      if (files.large.get(packs[this.pack])) host.send({ route: this.name, action: 'init' });
      else if (missing === 0) this.tell(false);
    };
    host.answer('QVContent', () => {
      missing -= 1;
      look();
    });
    missing += 1;
    host.send({ route: 'QVContent', action: 'init', [this.pack]: 1 });
    return game;
  }
}
