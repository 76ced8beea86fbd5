import { getSystemMessage } from '../../wire/chat.ts';
import { ranks } from '../../wire/clubs.ts';
import { type GameServer, Refusal } from '../index.ts';
import * as gifts from './gifts.ts';
import { help } from './life.ts';
import { rename, say, tellOfPlayer } from './messages.ts';
import { clubProfile } from './profiles.ts';
import {
  addWeekly,
  type Club,
  clubOf,
  clubsOf,
  dropMember,
  keepClub,
  keepMember,
  type Member,
  memberOf,
  weekAt,
} from './records.ts';

/** A club whose leader has gone is led by the heir, or whoever has scored the most, and one without members is closed. */
export function leave(server: GameServer, club: Club, member: Member, heirId?: string): void {
  gifts.leaveWith(server, club, member.id);
  dropMember(server, member);
  tellOfPlayer(server, club, 'lt', { ...member, rank: ranks.member });
  const others = clubProfile(server, club).members.sort((a, b) => b.totalScore - a.totalScore);
  const heir = others.find(({ id }) => id === heirId) ?? others[0];
  if (heir && member.rank === ranks.leader) lead(server, club, heir.id);
  if (!heir) clubsOf(server).delete(club.id);
}

/** Somebody is gone for good: no club names them any more, also none that they have left before. */
export function forget(server: GameServer, playerId: string): void {
  const club = clubOf(server, playerId);
  const member = club && memberOf(server, club, playerId);
  if (member) leave(server, club, member);
  for (const name of ['messages', 'visits', 'plans', 'pushes']) server.table(name).clearNaming(playerId);
  // Others go on with these: a club that somebody has founded, and hints that they have given.
  for (const name of ['clubs', 'gifts']) server.table(name).unname(playerId);
  // The news that they have left has gone, too, as it names them.
  const left = club && clubsOf(server).get(club.id);
  if (left) letPhonesAsk(server, left);
}

/**
 * Others' phones ask who the members are when one has changed. No chat shows this, and it comes from nobody: the phone of
 * whoever it came from would call the others to the chat.
 */
function letPhonesAsk(server: GameServer, club: Club): void {
  say(server, club, '', getSystemMessage('team', 'cr', ''));
}

/** Makes somebody the leader. */
export function lead(server: GameServer, club: Club, id: string): void {
  const [former, next] = [memberOf(server, club, club.leaderId), memberOf(server, club, id)];
  if (!next) throw new Refusal();
  if (former) keepMember(server, { ...former, rank: ranks.formerLeader });
  const leader = { ...next, rank: ranks.leader };
  keepMember(server, leader);
  club.leaderId = id;
  tellOfPlayer(server, club, 'cr', leader);
}

/** A guest has logged in to an account of their own. It comes into the guest's club, unless it is in another one. */
export function joinMemberships(server: GameServer, guestId: string, accountId: string): void {
  const club = clubOf(server, guestId);
  const home = clubOf(server, accountId) ?? club;
  const [guest, account] = [
    { clubId: club?.id ?? '', id: guestId },
    { clubId: home?.id ?? '', id: accountId },
  ];
  const open = gifts.handOver(server, guest, account);
  const member = club && memberOf(server, club, guestId);
  if (!member || !home) return;
  rename(server, club, guestId, accountId);
  const known = memberOf(server, club, accountId);
  if (known) keepMember(server, { ...known, helps: addWeekly(known.helps, member.helps, weekAt(server.second())) });
  if (clubOf(server, accountId)) leave(server, club, member, accountId);
  else {
    dropMember(server, member);
    keepMember(server, { ...member, id: accountId });
    for (const key of ['leaderId', 'creatorId'] as const) if (club[key] === guestId) club[key] = accountId;
    keepClub(server, club);
    letPhonesAsk(server, club);
  }
  // Who was about to help the guest doesn't know them any more.
  for (const request of open) help(server, home, request);
}
