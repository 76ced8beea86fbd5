import { memberKeys, scoreKeys, shorten, teamKeys } from '../../wire/clubs.ts';
import { Team, type TeamMember } from '../../wire/records/Team.ts';
import type { GameServer } from '../index.ts';
import { type Club, inWeek, keepClub, type Member, membersOf, startOf, weekAt } from './records.ts';
import { progressOf } from './residents.ts';

/* Clubs and members as games read them. */

function memberProfile(member: Member, now: number): TeamMember {
  const week = weekAt(now);
  const { id, name, picture: picId, network, rank, joinedAt } = member;
  const [score, helps] = [inWeek(member.score, week), inWeek(member.helps, week)];
  const own = progressOf(member, now);
  return {
    ...{ id, name, picId, network, rank, joinedAt },
    lastUpdatedAt: member.resident ? now : member.updatedAt,
    weekNumber: week,
    totalScore: own?.total ?? member.total,
    weeklyScore: own?.score ?? score.now,
    weeklyHelps: helps.now + (own?.helps ?? 0),
    prevWeekScore: own?.before.score ?? score.before,
    prevWeekHelps: helps.before + (own?.before.helps ?? 0),
  };
}

/** The club with its members, and with what these have done together. */
export function clubProfile(server: GameServer, club: Club): Team {
  const now = server.second();
  const week = weekAt(now);
  const members = membersOf(server, club).map((member) => memberProfile(member, now));
  const sumOf = (key: 'weeklyScore' | 'weeklyHelps' | 'prevWeekScore' | 'prevWeekHelps') =>
    members.reduce((sum, member) => sum + member[key], 0);
  const chats = inWeek(club.chats, week);
  const prevWeekScore = sumOf('prevWeekScore');
  if (prevWeekScore > club.bestWeek) keepClub(server, Object.assign(club, { bestWeek: prevWeekScore }));
  return Team.create({
    id: club.id,
    name: club.name,
    searchName: searchNameOf(club),
    description: club.about,
    badgeUrl: club.badge,
    minScoreReq: club.minScore,
    joinType: club.joinType,
    leaderId: club.leaderId,
    creatorId: club.creatorId,
    createdAt: club.createdAt,
    lastUpdatedAt: now,
    weekNumber: week,
    country: club.country,
    memberCount: members.length,
    bestWeekScore: club.bestWeek,
    weeklyScore: sumOf('weeklyScore'),
    weeklyHelps: sumOf('weeklyHelps'),
    weeklyChats: chats.now,
    prevWeekScore,
    prevWeekHelps: sumOf('prevWeekHelps'),
    prevWeekChats: chats.before,
    prevWeekMemberCount: members.filter(({ joinedAt }) => joinedAt < startOf(week)).length,
    members,
  });
}

export function searchNameOf({ name }: Pick<Club, 'name'>): string {
  return name.toLowerCase().replaceAll(' ', '');
}

/** In the three parts in which games read a club. */
export function write(team: Team) {
  return {
    t: JSON.stringify(shorten(team, teamKeys)),
    s: JSON.stringify(shorten(team, scoreKeys)),
    m: JSON.stringify(team.members.map((member) => shorten(member, memberKeys))),
  };
}
