import { isSystemMessage, readSystemMessage } from '../../wire/chat.ts';
import type { Data } from '../../wire/signing.ts';
import * as gifts from '../clubs/gifts.ts';
import { acknowledge, answer, help, isOnline, live } from '../clubs/life.ts';
import { type Message, messagesAfter, say } from '../clubs/messages.ts';
import { type Club, clubOf, keepMember, type Member, memberOf, membersOf, note } from '../clubs/records.ts';
import { type GameServer, Refusal } from '../index.ts';
import { playerOf } from '../players.ts';
import { intOf, textOf } from '../values.ts';

/* The chat of clubs, as the app around the game reads and writes it. Nobody else hears what is said in a club. */

function find({ pi, gi, clubId }: Data, server: GameServer): { club: Club; me: Member } {
  const { qvId } = playerOf(server, pi, gi);
  const club = clubOf(server, qvId);
  const me = club && memberOf(server, club, qvId);
  if (!me || club.id !== clubId) throw new Refusal();
  return { club, me };
}

/** In seconds. An app that is open asks again by then. */
const ONLINE = 45;
/** How much those hear of a club who come to it. */
const BEFORE = 20;

/** Who has asked last, by "club/player". */
const visitsOf = (server: GameServer) => server.table<{ id: string; at: number }>('visits');

/** What was said after the message with the number `after`, who is there, and what there is to give or to take. */
export function read(data: Data, server: GameServer) {
  const { club, me } = find(data, server);
  const now = server.second();
  live(server, club);
  const visits = visitsOf(server);
  const seenAt = visits.get(`${club.id}/${me.id}`)?.at ?? 0;
  if (Math.abs(now - seenAt) > ONLINE / 3) visits.set(`${club.id}/${me.id}`, { id: me.id, at: now });
  const after = data.after === undefined ? club.messages - BEFORE : intOf(data.after);
  const players = visits.all(`${club.id}/`).filter(({ at }) => now - at < ONLINE);
  const members = membersOf(server, club);
  const residents = members.filter((member) => isOnline(member, now));
  const faceOf = ({ from }: Message) => {
    const { name = '', picture = '' } = members.find(({ id }) => id === from) ?? {};
    return { name, picture };
  };
  return {
    messages: JSON.stringify(messagesAfter(server, club, after).map((message) => ({ ...message, ...faceOf(message) }))),
    last: `${club.messages}`,
    online: JSON.stringify([...players, ...residents].map(({ id }) => id)),
    gifts: JSON.stringify(gifts.requestsFor(server, club, me.id)),
    nextGiftRequestAt: `${gifts.nextRequestOf(server, me.id)}`,
  };
}

/** Each device sends its messages one after the other: the last one of each is known when it comes again. */
export function write(data: Data, server: GameServer) {
  const { club, me } = find(data, server);
  const [device, text] = [textOf(data.device, 100), textOf(data.text, 1000)];
  const number = intOf(data.number);
  if (number <= (me.written?.[device] ?? 0)) return {};
  const writer = { ...me, written: note(me.written, device, number) };
  keepMember(server, writer);
  const { category, action, details = '' } = readSystemMessage(text) ?? {};
  if (category === 'gift' && action === 'ask') {
    const request = gifts.askInTurn(server, club, me.id, details);
    if (request) help(server, club, request);
  } else if (category === 'gift' && action === 'give') {
    const request = gifts.give(server, club, writer, details);
    if (request) acknowledge(server, club, request);
  } else if (text && !isSystemMessage(text)) {
    say(server, club, me.id, text);
    answer(server, club, text);
  }
  return {};
}

/** The player takes the hints that they got for the request that ends then, or for all of theirs. */
export function claim({ clubId, expiry, gi, pi, step }: Data, server: GameServer) {
  const { qvId } = playerOf(server, pi, gi);
  return { count: `${gifts.claim(server, textOf(clubId), qvId, textOf(step), intOf(expiry))}` };
}
