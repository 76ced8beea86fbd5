import { parseJson } from '../../../../platform/record.ts';
import { type ChatReport, lengthen, memberKeys, scoreKeys, shorten, teamKeys } from '../../../../wire/clubs.ts';
import { Team, TeamMember } from '../../../../wire/records/Team.ts';
import * as Config from '../../../core/Config.ts';
import * as Util from '../../../core/Util/index.ts';
import * as TeamApp from '../TeamApp.ts';
import * as TeamInfo from '../TeamInfo.ts';
import * as TeamMatchmaking from '../TeamMatchmaking.ts';
import { getMyDetails, getTeamMemberDetails, settleMembers } from './members.ts';
import { endMembership, openMyTeam, resetTeam } from './membership.ts';
import { makeNativeCall } from './native.ts';
import { checkAndShowWeeklyMessages } from './notices.ts';
import { readMembers } from './reading.ts';
import { type Answer, ask, getObj, stopWaiting, whenFree } from './requests.ts';
import { getTeamId, isUserInTeam, saveData, setTeam, team } from './state.ts';

/* Keeps the player's club as the servers have it, and tells them what the player has done for it. */

/** The app around the game names the player's club. */
export function syncTeamInfo(teamId: string): void {
  const hadTeam = isUserInTeam();
  if (teamId !== getTeamId()) {
    // With the club go its chat and what the player has done for it since the last sync.
    resetTeam();
    setTeam(Team.create({ id: teamId }));
    stopWaiting();
    // They look for a club and have one: an answer was lost, or they have joined it on another device.
    if (teamId && TeamApp.isOpen()) openMyTeam(TeamInfo.tabs.club);
  }
  if (teamId) syncTeam();
  else if (hadTeam) endMembership();
  else makeNativeCall({ a: 'leaveTeam' });
}

/** As soon as nothing else is asked of the servers. */
export function syncTeam(): void {
  whenFree(async () => {
    const asked = team;
    if (!isUserInTeam()) return;
    prepareChatReport();
    const { weeklyScoreInc, weeklyHelpsInc, reportedChats: weeklyChatsInc } = team;
    const answer = await ask('st', getReport());
    // Meanwhile the player may have come into another club.
    if (answer && team === asked) syncTeamSuccess(answer, { weeklyScoreInc, weeklyHelpsInc, weeklyChatsInc });
  });
}

/** What the servers have heard of in this sync. */
type Increments = Pick<Team, 'weeklyScoreInc' | 'weeklyHelpsInc' | 'weeklyChatsInc'>;

/** Chats are counted by the reports in which they come. One without an answer is sent again as it was. */
function prepareChatReport(): void {
  if (team.reportedChats > 0 || team.weeklyChatsInc === 0) return;
  team.reportedChats = team.weeklyChatsInc;
  team.chatReport = Math.max(team.chatReport + 1, Util.getCurrentTimestamp());
  saveData();
}

function getReport(): Record<string, string> {
  const me = getMyDetails();
  const report = {
    lastUpdatedAt: team.lastUpdatedAt,
    playerId: Config.refId,
    weekNumber: team.weekNumber,
    bestWeekScore: team.bestWeekScore,
    teamWeeklyScore: team.weeklyScore,
    teamWeeklyHelps: team.weeklyHelps,
    teamWeeklyChats: team.weeklyChats,
    prevWeekScore: team.prevWeekScore,
    prevWeekHelps: team.prevWeekHelps,
    prevWeekChats: team.prevWeekChats,
    prevWeekMemberCount: team.prevWeekMemberCount,
    ...(me && {
      weeklyScore: me.weeklyScore - team.weeklyScoreInc,
      weeklyHelps: me.weeklyHelps - team.weeklyHelpsInc,
    }),
    teamMembers: JSON.stringify(team.members.map((member) => shorten(member, memberKeys))),
  };
  const texts = Object.entries(report).map(([key, value]) => [key, `${value}`]);
  return { ...getObj(), ...Object.fromEntries(texts), ...getChatReport() };
}

function getChatReport(): ChatReport | undefined {
  const { chatReport, reportedChats } = team;
  return reportedChats > 0 ? { newChats: `${reportedChats}`, chatReport: `${chatReport}` } : undefined;
}

function syncTeamSuccess({ p, lu, t, s, m, j, r }: Answer, heard: Increments): void {
  if (p === 'false') {
    resetTeam();
    endMembership();
    return;
  }
  const lastUpdatedAt = Util.safeInt(lu);
  if (!lastUpdatedAt) return;
  const news = lengthen(parseJson(t), teamKeys, team);
  const scores = lengthen(parseJson(s), scoreKeys, team);
  const changed = readMembers(m);
  const joined = readMembers(j);
  const left = readMembers(r).map(({ id }) => id);

  const isWeekNew = news.weekNumber !== undefined && news.weekNumber !== team.weekNumber && team.weekNumber !== 0;
  const isBestBroken = (news.bestWeekScore ?? 0) > team.bestWeekScore;
  confirm(heard, isWeekNew);
  Object.assign(team, news, scores, { lastUpdatedAt });
  for (const member of changed) updateTeamMember(member);
  team.members = team.members.filter(({ id }) => !left.includes(id) && !joined.some((other) => other.id === id));
  team.members.push(...joined.map((member) => TeamMember.create(member)));
  if (isWeekNew) {
    checkAndShowWeeklyMessages(isBestBroken);
    TeamMatchmaking.updateTeamInGlobalMatchList();
  }
  settleMembers(team);
  saveData();
  const { badgeUrl: badge, name } = team;
  const me = getMyDetails();
  if (me) makeNativeCall({ a: 'syncTeam', name, badge, joinedAt: me.joinedAt, rank: me.rank });
}

/** Takes what the player has done off what is still to be told. With a new week, all of that is past. */
function confirm(heard: Increments, isWeekNew: boolean): void {
  const { weeklyScoreInc, weeklyHelpsInc, weeklyChatsInc } = heard;
  team.reportedChats = 0;
  if (isWeekNew) Object.assign(team, noWeek);
  else {
    team.weeklyScore += weeklyScoreInc;
    team.weeklyHelps += weeklyHelpsInc;
    team.weeklyChats += weeklyChatsInc;
    team.weeklyScoreInc -= weeklyScoreInc;
    team.weeklyHelpsInc -= weeklyHelpsInc;
    team.weeklyChatsInc -= weeklyChatsInc;
  }
}

const noWeek: Partial<Team> = {
  weeklyScore: 0,
  weeklyHelps: 0,
  weeklyChats: 0,
  weeklyScoreInc: 0,
  weeklyHelpsInc: 0,
  weeklyChatsInc: 0,
  prevWeekScore: 0,
  prevWeekHelps: 0,
  prevWeekChats: 0,
  prevWeekMemberCount: 0,
};

function updateTeamMember(news: Partial<TeamMember>): void {
  const member = getTeamMemberDetails(news.id ?? '');
  if (!member) return;
  if (news.weekNumber !== undefined && news.weekNumber !== member.weekNumber) {
    Object.assign(member, { weeklyScore: 0, weeklyHelps: 0, prevWeekScore: 0, prevWeekHelps: 0 });
  }
  Object.assign(member, news);
  if (member !== getMyDetails()) return;
  // The player has gone on since the servers were told.
  if (news.weeklyScore !== undefined) member.weeklyScore += team.weeklyScoreInc;
  if (news.weeklyHelps !== undefined) member.weeklyHelps += team.weeklyHelpsInc;
}
