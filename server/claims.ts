import { type Claim, isSameRound, readClaims } from '../wire/claims.ts';
import type { GameServer } from './index.ts';

/** By "game/quest/round", what a player has been paid for quests. */
const claimsOf = (server: GameServer) => server.table<Claim>('claims');

/** Notes what a device has paid. Answers how many coins of it another one had paid for the same. */
export function findPaidTwice(server: GameServer, gameId: string, told: unknown): number {
  let coins = 0;
  for (const claim of readClaims(told)) {
    const place = `${gameId}/${claim.quest}/`;
    const before = claimsOf(server).all(place);
    if (before.some(({ round }) => isSameRound(claim, round))) coins += claim.coins;
    else claimsOf(server).set(place + claim.round, claim);
  }
  return coins;
}

export function moveClaims(server: GameServer, fromId: string, toId: string): void {
  for (const claim of claimsOf(server).all(`${fromId}/`)) {
    claimsOf(server).set(`${toId}/${claim.quest}/${claim.round}`, claim);
  }
  claimsOf(server).clear(`${fromId}/`);
}
