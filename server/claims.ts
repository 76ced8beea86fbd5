import { type Claim, isSameRound, readClaims } from '../wire/claims.ts';
import type { GameServer } from './index.ts';
import { partOfId } from './values.ts';

/** By "game/quest/round", what a player has been paid. */
const claimsOf = (server: GameServer) => server.table<Claim>('claims');

/** Of one quest. Whoever tells of an older round has been away for a month. */
const KEPT = 30;
/** The last ones of a call: half a year of play without a network. Others would wait while more are looked up. */
const MOST = 1000;

/** Notes what a device has paid. Answers how many coins of it another one had paid for the same. */
export function findPaidTwice(server: GameServer, gameId: string, told: unknown): number {
  let coins = 0;
  for (const claim of readClaims(told, MOST)) {
    const place = `${gameId}/${partOfId(claim.quest)}/`;
    const before = claimsOf(server).all(place);
    if (before.some(({ round }) => isSameRound(claim, round))) {
      coins += claim.coins;
      continue;
    }
    claimsOf(server).set(place + claim.round, claim);
    for (const { round } of before.slice(0, -KEPT)) claimsOf(server).delete(place + round);
  }
  return coins;
}

export const forgetClaims = (server: GameServer, gameId: string) => claimsOf(server).clear(`${gameId}/`);
