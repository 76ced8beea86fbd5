import { wait } from '../../../platform/clock.ts';
import type { Host } from '../../index.ts';

/** In ms. Whatever the first opening needs from the network has come by then, or won't. */
const PATIENCE = 20_000;

/** What the player has asked for waits for these. */
let tellOfPacks = () => {};
let tellOfGame = () => {};

/** What a game needs before its first opening: the puzzles on the device, then the game itself. */
export class Preparation {
  private isReady = false;

  /** The game's own name, and that of its puzzles' pack. */
  constructor(
    private readonly name: string,
    private readonly pack: string,
  ) {}

  /** The game has said that it can be opened. */
  readonly complete = (): void => {
    this.isReady = true;
    tellOfGame();
  };

  /** Tells the player when it can't be had, and answers whether it is there. */
  async get(host: Host): Promise<boolean> {
    const isThere = this.isReady || (await this.load(host));
    if (!isThere) host.face?.toast('This game needs a network the first time.');
    return isThere;
  }

  private load(host: Host): Promise<boolean> {
    const packs = new Promise<void>((resolve) => {
      tellOfPacks = resolve;
    });
    const game = new Promise<boolean>((resolve) => {
      tellOfGame = () => resolve(true);
    });
    host.answer('QVContent', () => tellOfPacks());
    host.send({ route: 'QVContent', action: 'init', [this.pack]: 1 });
    packs.then(() => host.send({ route: this.name, action: 'init' }));
    return Promise.race([game, wait(PATIENCE).then(() => false)]);
  }
}
