import type { HintRequest } from '../../../platform/contract.ts';
import { readSystemMessage } from '../../../wire/chat.ts';
import { REQUEST_COOL_DOWN, REQUEST_LIFETIME } from '../../../wire/clubs.ts';
import { remembered } from '../../memory.ts';
import { savedPlayer } from '../../savedGame.ts';
import { toPhoneTime } from './clock.ts';
import { claims } from './deals.ts';
import { waitingTexts } from './outbox.ts';

/*
 * Members of a club ask each other for hints. What the servers know of that counts on all devices, and what the player has
 * done here counts as done while it waits to be sent.
 */

/** By the servers' clock. */
const nextRequest = remembered('nextGiftRequestAt', 0);

export const nextGiftRequestAt = (): number => toPhoneTime(nextRequest.get());

/** The player writes a message by which they may ask for hints. */
export function followRequest(message: string): void {
  for (const [, , , expiry] of detailsIn([message], 'ask')) {
    nextRequest.set(Number(expiry) - REQUEST_LIFETIME + REQUEST_COOL_DOWN);
  }
}

/** The parts of what these messages ask for, or give. */
function detailsIn(messages: string[], wanted: 'ask' | 'give'): string[][] {
  return messages.flatMap((message) => {
    const { category, action, details = '' } = readSystemMessage(message) ?? {};
    return category === 'gift' && action === wanted ? [details.split('/')] : [];
  });
}

/** What the game is to show, by the phone's clock. */
export function readGifts(news: Record<string, string>) {
  const waiting = waitingTexts();
  // A request on its way has begun the time until the next one, which the servers don't know yet.
  if (detailsIn(waiting, 'ask').length === 0) nextRequest.set(Number(news.nextGiftRequestAt ?? 0));
  const me = savedPlayer().qvId;
  const taken = claims.get().map(({ expiry }) => expiry);
  const given = detailsIn(waiting, 'give').map(([, , , expiry, asker]) => `${asker} ${expiry}`);
  const requests = (JSON.parse(news.gifts ?? '[]') as HintRequest[])
    .filter(({ expiry, from }) => from !== me || !taken.includes(expiry))
    .map(({ expiry, givers, ...request }) => ({
      ...request,
      expiry: toPhoneTime(expiry),
      givers: given.includes(`${request.from} ${expiry}`) ? [...givers, me] : givers,
    }));
  return { requests, nextRequestAt: nextGiftRequestAt() };
}
