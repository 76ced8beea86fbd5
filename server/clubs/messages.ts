import { getSystemMessage } from '../../wire/chat.ts';
import type { GameServer } from '../index.ts';
import { type Club, keepClub, type Member } from './records.ts';

/** What somebody has said in a club, or what has happened there. */
export interface Message {
  number: number;
  from: string;
  text: string;
  /** Whom it calls by their name. */
  to?: string;
}

/** So many messages of a club are kept, as on players' phones. */
const KEPT = 500;

/** By "club/number". */
const tableOf = (server: GameServer) => server.table<Message>('messages');

/** Adds a message, and keeps the club with its new number. */
export function say(server: GameServer, club: Club, from: string, text: string, to?: string): void {
  club.messages++;
  tableOf(server).set(`${club.id}/${club.messages}`, { number: club.messages, from, text, to });
  tableOf(server).delete(`${club.id}/${club.messages - KEPT}`);
  keepClub(server, club);
}

/** What was said after that message. */
export function messagesAfter(server: GameServer, club: Club, number: number): Message[] {
  const first = Math.max(number, club.messages - KEPT, 0) + 1;
  const numbers = Array.from({ length: Math.max(0, club.messages + 1 - first) }, (_, i) => first + i);
  return numbers.flatMap((one) => tableOf(server).get(`${club.id}/${one}`) ?? []);
}

/** All that somebody has said, in whatever club. */
export const messagesOf = (server: GameServer, playerId: string) => tableOf(server).having('from', playerId);

/** What a guest has said is the account's from now on. Phones that have heard it keep it as it was. */
export function rename(server: GameServer, club: Club, guestId: string, accountId: string): void {
  for (const message of tableOf(server).all(`${club.id}/`)) {
    if (message.from !== guestId) continue;
    const text = message.text.replaceAll(guestId, accountId);
    tableOf(server).set(`${club.id}/${message.number}`, { ...message, from: accountId, text });
  }
}

/* What happens in a club is told by the servers alone: nobody can come, go or rise in another's name. */

type PlayerNews = 'jt' | 'lt' | 'cr';

export function tellOfPlayer(server: GameServer, club: Club, news: PlayerNews, member: Member): void {
  const { id, name, picture, network, rank } = member;
  say(server, club, id, getSystemMessage('team', news, [id, name, picture, network, rank].join('/')));
}

export function tellOfClub(server: GameServer, club: Club, news: 'ct' | 'ut', by: string): void {
  say(server, club, by, getSystemMessage('team', news, [club.id, club.name, club.badge].join('/')));
}
