import type { Game } from './startGame.ts';

/* For tests in which all that can go wrong does, by the same lots each time. */

export type Lot = (limit: number) => number;

/** Whole numbers from 0 to below a limit: they look random, and are the same for the same seed. */
export function lotsFrom(seed: number): Lot {
  let state = seed;
  return (limit) => {
    state = (Math.imul(state, 1_103_515_245) + 12_345) & 0x7fffffff;
    return Math.floor((state / 2 ** 31) * limit);
  };
}

/** The seeds of the lots that a test plays: its own, or others from outside, as in `LOTS=4,8,9 npm test -- FILE`. */
export function seeds(...own: number[]): number[] {
  const { LOTS } = process.env;
  return LOTS ? LOTS.split(',').map(Number) : own;
}

/** What lies between the devices and their servers. */
export class Network {
  isRough = false;
  private waiting: (() => void)[] = [];
  private lost: ((error: Error) => void)[] = [];

  constructor(server: Game['server'], lot: Lot) {
    const deliver = server.fetch.bind(server);
    const delay = () => new Promise<void>((arrive) => this.waiting.push(arrive));
    const lose = () => new Promise<never>((_, fail) => this.lost.push(fail));
    server.fetch = async (request) => {
      const copy = request.clone();
      const trouble = this.isRough && request.method === 'POST' ? lot(20) : undefined;
      if (trouble === 0) return lose();
      if (trouble === 1) await delay();
      // Doubled: the game hears the answer to the first or to the second.
      if (trouble === 2) delay().then(() => deliver(copy));
      if (trouble === 3) await deliver(copy);
      const reply = await deliver(request);
      if (trouble === 4) return lose();
      if (trouble === 5) await delay();
      return reply;
    };
  }

  /** All that is late arrives. */
  arrive(): void {
    for (const arrive of this.waiting.splice(0)) arrive();
  }

  /** Phones that sleep don't wait: what has been lost fails. */
  sleep(): void {
    for (const fail of this.lost.splice(0)) fail(new TypeError('Failed to fetch'));
  }
}
