import type { Data } from '../../wire/signing.ts';
import { allClubs, clubsOf, isOpen, membersOf } from '../clubs/records.ts';
import { settle } from '../clubs/residents.ts';
import { type GameServer, Refusal } from '../index.ts';
import { intOf, textOf } from '../values.ts';

/** The most that are listed at once. */
const LISTED = 50;

/** Finds clubs with room. Most of them are open to everybody: who asks for them isn't told here. */
export function ggm({ numMatches }: Data, server: GameServer) {
  settle(server);
  const count = Math.min(intOf(numMatches), LISTED);
  const shuffled = allClubs(server)
    .map((club) => ({ club, place: Math.random() + (club.minScore > 1 ? 0.7 : 0) }))
    .sort((a, b) => a.place - b.place);
  const found: object[] = [];
  for (const { club } of shuffled) {
    if (found.length >= count) break;
    if (!isOpen(server, club)) continue;
    const info = [club.name, club.badge, club.minScore, club.joinType, membersOf(server, club).length].join(':');
    found.push({ m: club.id, k: club.mood, i: info });
  }
  return { m: JSON.stringify(found) };
}

/** A game wants its club to be found. It is, by what is known of it here: nothing in this call says whose it is. */
export function ugm({ matchId }: Data, server: GameServer) {
  if (!clubsOf(server).get(textOf(matchId))) throw new Refusal();
  return {};
}
