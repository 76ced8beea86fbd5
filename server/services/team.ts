import { lengthen, memberKeys, PRICE, ranks, shorten, teamKeys } from '../../wire/clubs.ts';
import { Team, TeamMember } from '../../wire/records/Team.ts';
import type { Data } from '../../wire/signing.ts';
import { hasHints } from '../clubs/gifts.ts';
import { becomeKnown, live, welcome } from '../clubs/life.ts';
import { lead, leave } from '../clubs/membership.ts';
import { tellOfClub, tellOfPlayer } from '../clubs/messages.ts';
import { clubProfile, searchNameOf, write } from '../clubs/profiles.ts';
import {
  allClubs,
  type Club,
  clubOf,
  clubsOf,
  inWeek,
  isOpen,
  isUnpaid,
  keepClub,
  keepMember,
  type Member,
  memberOf,
  none,
  note,
  weekAt,
} from '../clubs/records.ts';
import { avatars, newClub, settle } from '../clubs/residents.ts';
import { scoreOf } from '../games.ts';
import { type GameServer, Refusal } from '../index.ts';
import { playerOf } from '../players.ts';
import { intOf, listOf, plainTextOf, textOf } from '../values.ts';

/* Clubs. What a player may do follows from these records, whatever their game says of its rank, score or club. */

/** Who asks, and their club. */
function find({ refId, hash }: Data, server: GameServer) {
  settle(server);
  const player = playerOf(server, refId, hash);
  const club = clubOf(server, player.qvId);
  return { player, club, me: club && memberOf(server, club, player.qvId) };
}

function membershipOf(data: Data, server: GameServer): { club: Club; me: Member } {
  const { club, me } = find(data, server);
  if (!club || !me) throw new Refusal();
  return { club, me };
}

function leadershipOf(data: Data, server: GameServer): { club: Club; me: Member } {
  const membership = membershipOf(data, server);
  if (membership.me.rank !== ranks.leader) throw new Refusal();
  return membership;
}

function describe({ badgeUrl, country, desc, joinType, minScoreReq, name }: Data): Partial<Club> {
  const minScore = intOf(minScoreReq);
  const description = {
    name: plainTextOf(name, 16).trim(),
    about: plainTextOf(desc, 250),
    badge: plainTextOf(badgeUrl, 100),
    // Whoever asks for nothing says 1, and new players have less.
    minScore: minScore > 1 ? minScore : 0,
    joinType: intOf(joinType),
    country: plainTextOf(country, 100),
  };
  if (description.name.length < 3) throw new Refusal();
  return description;
}

/** Founds a club. Whoever asks again, since no answer has come, gets the same one, with what they say of it now. */
export function ct(data: Data, server: GameServer) {
  const { player, club, me } = find(data, server);
  const description = describe(data);
  const now = server.second();
  if (club) {
    const isNew = me?.rank === ranks.leader && isUnpaid(club, player.qvId);
    if (club.creatorId !== player.qvId || (club.name !== description.name && !isNew)) throw new Refusal();
    if (isNew) keepClub(server, Object.assign(club, description));
    return { id: club.id, lu: `${club.createdAt}`, w: `${weekAt(now)}` };
  }
  const id = player.qvId;
  const founded = newClub(server, { ...description, leaderId: id, creatorId: id, price: { coins: PRICE } });
  keepMember(server, { ...newMember(data, founded, server), rank: ranks.leader });
  tellOfClub(server, founded, 'ct', id);
  becomeKnown(server, founded);
  return { id: founded.id, lu: `${founded.createdAt}`, w: `${weekAt(now)}` };
}

/** As the player's game tells of them. */
function newMember(data: Data, club: Club, server: GameServer): Member {
  const now = server.second();
  return {
    clubId: club.id,
    id: textOf(data.refId),
    ...readProfile(data),
    rank: ranks.member,
    joinedAt: now,
    updatedAt: now,
    total: intOf(data.score),
    score: none,
    helps: none,
    reports: {},
  };
}

/** A face of the game's own that nobody knows becomes the usual one: others would ask for it in vain. */
function readProfile({ network, picId, userName }: Data): Pick<Member, 'name' | 'picture' | 'network'> {
  const picture = plainTextOf(picId, 100);
  const isKnown = intOf(network) !== 0 || avatars.includes(picture);
  return { name: plainTextOf(userName, 40), picture: isKnown ? picture : avatars[0], network: intOf(network) };
}

/** Joins a club. */
export function jt(data: Data, server: GameServer) {
  const { player, club } = find(data, server);
  const wanted = clubsOf(server).get(textOf(data.teamId));
  if (!wanted || (club && club.id !== wanted.id)) throw new Refusal();
  // No answer had come.
  if (club) return write(clubProfile(server, club));
  if (!isOpen(server, wanted) || scoreOf(server, player) < wanted.minScore) throw new Refusal();
  const member = newMember(data, wanted, server);
  keepMember(server, member);
  // What was said while nobody looked comes before the welcome.
  live(server, wanted);
  tellOfPlayer(server, wanted, 'jt', member);
  welcome(server, wanted, member);
  return write(clubProfile(server, wanted));
}

/** Leaves it. */
export function lt(data: Data, server: GameServer) {
  const { club, me } = find(data, server);
  // Otherwise the answer was lost, or the network has repeated what was asked before the player came into another club.
  if (club && me && club.id === data.teamId) leave(server, club, me);
  return {};
}

/** Hands the club over. The former leader's own rank follows from that, though their game asks for it. */
export function cr(data: Data, server: GameServer) {
  const { club, me } = membershipOf(data, server);
  const [id, rank] = [textOf(data.playerId), intOf(data.playerRank)];
  // It is so already.
  if (memberOf(server, club, id)?.rank === rank) return {};
  if (me.rank !== ranks.leader || rank !== ranks.leader) throw new Refusal();
  lead(server, club, id);
  return {};
}

/** Changes what the club says of itself. */
export function ut(data: Data, server: GameServer) {
  const { club, me } = leadershipOf(data, server);
  const { name } = club;
  Object.assign(club, describe(data));
  keepClub(server, club);
  if (club.name !== name) tellOfClub(server, club, 'ut', me.id);
  return {};
}

/** Shows a club to anybody. */
export function vt(data: Data, server: GameServer) {
  find(data, server);
  const club = clubsOf(server).get(textOf(data.viewTeamId));
  if (!club) throw new Refusal();
  return write(clubProfile(server, club));
}

/** The most that are found. */
const FOUND = 30;

/** Without the marks between letters, if it has any letters: older games have left out those that iPhones write. */
function soughtNameOf(club: Pick<Club, 'name'>): string {
  const name = searchNameOf(club);
  return name.replace(/['"-]/g, '') || name;
}

/** Finds clubs by a part of their names. First comes one that is called just so, and then those that begin so. */
export function set(data: Data, server: GameServer) {
  find(data, server);
  const wanted = soughtNameOf({ name: textOf(data.search) });
  const placeOf = (club: Club) => {
    const name = soughtNameOf(club);
    return [name === wanted, name.startsWith(wanted), name.includes(wanted)].indexOf(true);
  };
  const found = allClubs(server)
    .filter((club) => placeOf(club) !== -1)
    .sort((a, b) => placeOf(a) - placeOf(b))
    .slice(0, FOUND)
    .map((club) => shorten(clubProfile(server, club), teamKeys));
  return { s: JSON.stringify(found) };
}

/** Takes in what the player has done for the club, and tells what their game doesn't know yet. */
export function st(data: Data, server: GameServer): Record<string, string> {
  const { club, me } = find(data, server);
  const now = server.second();
  if (!club || !me || club.id !== data.teamId) return { lu: `${now}`, p: 'false' };
  const known = listOf(data.teamMembers).map((member) => lengthen(member, memberKeys, TeamMember.create()));
  learn(server, club, me, data, known);
  const profile = clubProfile(server, club);
  const isKnown = (id: string) => known.some((member) => member.id === id);
  const [old, joined] = [
    profile.members.filter(({ id }) => isKnown(id)),
    profile.members.filter(({ id }) => !isKnown(id)),
  ];
  const left = known.filter(({ id }) => !profile.members.some((member) => member.id === id));
  const { t, s } = write(profile);
  const writeAll = (members: TeamMember[]) => write(Team.create({ members })).m;
  return {
    lu: `${now}`,
    t,
    s,
    m: writeAll(old),
    j: writeAll(joined),
    r: JSON.stringify(left.map(({ id: u }) => ({ u }))),
  };
}

/** Scores come as the week's totals, and chats in numbered reports: whatever is repeated counts once. */
function learn(server: GameServer, club: Club, me: Member, data: Data, known: Partial<TeamMember>[]): void {
  const now = server.second();
  const week = weekAt(now);
  const told = known.find(({ id }) => id === me.id);
  const isOfWeek = told?.weekNumber === week;
  const score = inWeek(me.score, week);
  const device = textOf(data.trackingId, 100);
  const report = intOf(data.chatReport);
  if (report > (me.reports[device] ?? 0)) {
    me.reports = note(me.reports, device, report);
    const chats = inWeek(club.chats, week);
    club.chats = { ...chats, now: chats.now + Math.max(0, intOf(data.newChats)) };
    keepClub(server, club);
  }
  keepMember(server, {
    ...me,
    ...readProfile(data),
    updatedAt: now,
    total: Math.max(me.total, intOf(data.score)),
    score: { ...score, now: isOfWeek ? Math.max(score.now, told?.weeklyScore ?? 0) : score.now },
    // These the servers count themselves.
    helps: inWeek(me.helps, week),
  });
}

/**
 * The app around the game asks which club the player is in, whether they have founded it and not paid yet, and whether hints
 * wait for them from one that they have left.
 */
export function mine({ pi, gi }: Data, server: GameServer) {
  const { qvId } = playerOf(server, pi, gi);
  const club = clubOf(server, qvId);
  return {
    teamId: club?.id ?? '',
    isUnpaid: `${club !== undefined && isUnpaid(club, qvId)}`,
    hasLeftHints: `${hasHints(server, qvId)}`,
  };
}

/** The app takes the price of a club, once: a step that is repeated gets the same answer, and any other one nothing. */
export function pay({ clubId, gi, pi, step }: Data, server: GameServer): Record<string, string> {
  const { qvId } = playerOf(server, pi, gi);
  const club = clubsOf(server).get(textOf(clubId));
  const paidIn = textOf(step);
  if (club?.creatorId !== qvId || !club.price || (club.price.step && club.price.step !== paidIn)) return {};
  club.price.step = paidIn;
  keepClub(server, club);
  return { coins: `${club.price.coins}` };
}
