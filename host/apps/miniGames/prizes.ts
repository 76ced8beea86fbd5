import { type Deal, settleEach } from '../../deals.ts';
import type { Host } from '../../index.ts';
import { remembered } from '../../memory.ts';

/* What the weeks' tournaments bring. The servers know the final ranks, and pay each account once. */

interface Ended extends Deal {
  /** The player's room, as the servers call it. */
  lbId: string;
  /** They may not have heard of the last round. */
  score: number;
  title: string;
}

/** Those of which the player hasn't heard yet how they have ended. */
export const endedTournaments = remembered<Ended[]>('endedTournaments', []);

const places = ['first', 'second', 'third'];

let paying: Promise<void> | undefined;

/** The player has come to the games, and gets what they have won there. Whoever comes again meanwhile hears of it once. */
export function payPrizes(host: Host): Promise<void> {
  paying ??= pay(host).finally(() => {
    paying = undefined;
  });
  return paying;
}

async function pay(host: Host): Promise<void> {
  const won: string[] = [];
  let sum = 0;
  await settleEach(host, endedTournaments, ['leagues', 'pay'], (answer, { title }) => {
    const coins = Number(answer.coins ?? 0);
    if (coins > 0) won.push(`${places[Number(answer.rank) - 1]} in the ${title}`);
    sum += coins;
    return { coins };
  });
  if (sum > 0) host.face?.toast(`You came ${new Intl.ListFormat('en').format(won)}: ${sum} coins for you!`);
}
