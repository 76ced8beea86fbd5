import { signal } from '@preact/signals';
import { every } from '../../../platform/clock.ts';
import type { Said } from '../../../platform/contractTypes.ts';
import * as navigation from '../../../platform/navigation/index.ts';
import { isSystemMessage } from '../../../wire/chat.ts';
import { askServers } from '../../askServers.ts';
import type { Host } from '../../index.ts';
import { remembered } from '../../memory.ts';
import { savedPlayer } from '../../savedGame.ts';
import { compareClocks, toPhoneTime, toServerTime, translate } from './clock.ts';
import { settleClaims } from './deals.ts';
import { followRequest, readGifts } from './gifts.ts';
import { post, write } from './outbox.ts';

/*
 * Carries the club's chat between the servers and the game. Every message has a number, which the game keeps with it: after
 * each start it gets what its files don't have.
 */

interface Room {
  clubId: string;
  /** The number of the last message that the app knows of; −1 before the first. */
  noticed: number;
  unread: number;
}

interface Message {
  number: number;
  from: string;
  name: string;
  picture: string;
  text: string;
}

const noRoom: Room = { clubId: '', noticed: -1, unread: 0 };
const room = remembered('clubChat', noRoom);

/** What others have written since the player last looked. */
export const unread = signal(0);

/** In milliseconds: how often the app asks while the player is in the club, and how many times less otherwise. */
const INTERVAL = 3000;
const SELDOM = 10;

/** The club that the player is in; empty without one. */
export const getClubId = (): string => room.get().clubId;

/** The player is in this club from now on. */
export function enter(clubId: string): void {
  if (clubId !== getClubId()) keep({ ...noRoom, clubId });
}

function keep(next: Room): void {
  room.set(next);
  unread.value = next.unread;
}

/** Whether the player has the club before them. */
function isLooking(): boolean {
  return navigation.stack().some(({ view }) => view === 'TeamInfo' || view === 'ChatApp');
}

/** Answers what asks for news at once. */
export function chat(host: Host, notify: (message: Message) => void): () => Promise<void> {
  /** The game wants to hear the chat, and the servers have let the player in. */
  let isWanted = false;
  let isJoined = false;
  let isBusy = false;
  /** There is something to ask or to tell since the last round has begun. */
  let isDue = false;
  /** The number of the last message that the game has; −1 before the first. */
  let taken = -1;
  let rounds = 0;
  const present = new Set<string>();
  const tell = (news: Said<'chat'>) => host.send({ route: 'chat', ...news });
  const addressOf = (id: string) => `t_${getClubId()}@rooms/${id}`;

  /** One round after the other, so that nothing comes twice, and no answer is older than what was sent. */
  async function exchange(): Promise<void> {
    isDue = true;
    if (isBusy || globalThis.document?.hidden) return;
    isBusy = true;
    try {
      while (isDue) {
        isDue = false;
        await settleClaims(host);
        if (getClubId() && (await post())) await read();
      }
    } catch (error) {
      // The game has failed in what it was told. It is told again.
      reportError(error);
    } finally {
      isBusy = false;
    }
  }

  async function read(): Promise<void> {
    const { clubId, noticed } = room.get();
    const after = isWanted ? taken : noticed;
    const reply = await askServers('chat', 'read', { clubId, ...(after >= 0 && { after }) });
    // Meanwhile the player may have come into another club, or have opened the chat, which has less than the app knows of.
    if (!reply?.success || clubId !== getClubId()) return;
    if (isWanted && after !== taken) return read();
    const { last, messages, online } = reply.data;
    compareClocks(reply.second);
    if (isWanted) meet(JSON.parse(online ?? '[]'), Number(last));
    take(JSON.parse(messages ?? '[]'), Number(last));
    const gifts = readGifts(reply.data);
    if (isWanted) host.send({ route: 'gift', action: 'requests', ...gifts });
  }

  function meet(online: string[], last: number): void {
    if (!isJoined || last < taken) tell({ action: 'mucRoomJoined', number: last });
    isJoined = true;
    const see = (id: string, isThere: boolean) =>
      tell({ action: 'mucPresence', from: addressOf(id), body: `${isThere}` });
    for (const id of online) if (!present.has(id)) see(id, true);
    for (const id of present) if (!online.includes(id)) see(id, false);
    present.clear();
    for (const id of online) present.add(id);
  }

  function take(messages: Message[], last: number): void {
    const before = room.get();
    const me = savedPlayer().qvId;
    const isNews = ({ from, number, text }: Message) =>
      before.noticed >= 0 && number > before.noticed && from !== me && !isSystemMessage(text);
    const news = isLooking() ? [] : messages.filter(isNews);
    for (const { from, number, text } of messages) {
      const body = translate(text, toPhoneTime);
      if (isWanted) tell({ action: 'mucMessageReceived', from: addressOf(from), body, number });
    }
    if (isWanted) taken = last;
    const latest = news.at(-1);
    if (latest) notify(latest);
    keep({
      ...before,
      noticed: last,
      unread: isLooking() ? 0 : before.unread + news.length,
    });
  }

  host.answer('chat', {
    connect({ lastGroupMessage, roomName }) {
      enter(roomName.replace(/^t_/, ''));
      taken = Number(lastGroupMessage) || -1;
      isWanted = true;
      exchange();
    },
    presenceUnavailable() {
      isWanted = false;
      isJoined = false;
      present.clear();
    },
    sendMessageToGroup({ message }) {
      const text = translate(message, toServerTime);
      write(getClubId(), text);
      followRequest(text);
      exchange();
    },
  });

  unread.value = room.get().unread;
  every(INTERVAL, () => {
    rounds++;
    if (isLooking() || rounds % SELDOM === 0) exchange();
  });
  return exchange;
}
