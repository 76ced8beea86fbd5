import { ranks } from '../../../../wire/clubs.ts';
import type { Team, TeamMember } from '../../../../wire/records/Team.ts';
import * as Config from '../../../core/Config.ts';
import * as Util from '../../../core/Util/index.ts';
import * as ChatController from '../ChatController.ts';
import * as Groups from '../Groups.ts';
import * as TeamConfig from '../TeamConfig.ts';
import { getTeamGroupId, isUserInTeam, saveData, team, viewedTeamsInfo } from './state.ts';

export function getTeamMemberDetails(id: string): TeamMember | undefined {
  return team.members.find((member) => member.id === id);
}

/** The player's own entry. */
export function getMyDetails(): TeamMember | undefined {
  return getTeamMemberDetails(Config.refId ?? '');
}

/** Whether the player may join a club that asks for so much. One that asks for 1 is for everybody. */
export function hasScored(minScoreReq: number): boolean {
  return minScoreReq <= 1 || (Config.score ?? 0) >= minScoreReq;
}

/** Whether a club takes the player: they have scored enough, and there is room. */
export function mayJoin({ members, minScoreReq }: Team): boolean {
  return members.length < TeamConfig.config.peek().maxMembers && hasScored(minScoreReq);
}

/** All others, between colons; nothing without a club. */
export function getTeamMemberIDsAsString(): string | undefined {
  if (!isUserInTeam()) return undefined;
  return team.members
    .map(({ id }) => id)
    .filter((id) => id !== Config.refId)
    .join(':');
}

export function getMyRank(): number {
  return getMyDetails()?.rank ?? ranks.member;
}

export function isUserLeader(): boolean {
  return getMyRank() === ranks.leader;
}

export function isMemberLeader(id: string): boolean {
  return getTeamMemberDetails(id)?.rank === ranks.leader;
}

export function isMemberOnline(id: string | null): boolean {
  return Groups.getOnlineUsers(getTeamGroupId())?.has(id ?? '') ?? false;
}

/** Whoever has left the club may still be in its chat for a while. */
export function getNumOnlineMembers(): number {
  return team.members.filter(({ id }) => isMemberOnline(id)).length;
}

/** Only then can the player write, ask and help. */
export function canChat(): boolean {
  return ChatController.isMucRoomJoined.value && isMemberOnline(Config.refId);
}

export function getTeamTotalScore({ members }: Team = team): number {
  return members.reduce((sum, { totalScore }) => sum + totalScore, 0);
}

export function getTeamWeeklyScore(): number {
  return team.weeklyScore + team.weeklyScoreInc;
}

export function getTeamWeeklyHelps(): number {
  return team.weeklyHelps + team.weeklyHelpsInc;
}

/** The members of the player's club, or of one that they have looked at, by the score of all time. */
export function getAllTimeTeamMembersInfo(teamId: string): TeamMember[] {
  return membersBy('totalScore', teamId);
}

export function getWeeklyTeamMembersInfo(teamId: string): TeamMember[] {
  return membersBy('weeklyScore', teamId);
}

function membersBy(score: 'totalScore' | 'weeklyScore', teamId: string): TeamMember[] {
  const { members = [] } = teamId === team.id ? team : (viewedTeamsInfo.get(teamId) ?? {});
  return [...members].sort((a, b) => b[score] - a[score]);
}

/**
 * Whoever hasn't played in the club's week has no score in it. Of the player, the app may know more than the servers, and
 * these what another device has told them: with the lower score, the difference would count as new one day.
 */
export function settleMembers({ members, weekNumber }: Team): void {
  for (const member of members) {
    if (member.weekNumber !== weekNumber) Object.assign(member, { weeklyScore: 0, weeklyHelps: 0 });
    if (member.id === Config.refId) member.totalScore = Math.max(member.totalScore, Config.score ?? 0);
  }
}

/** The app around the game has told who the player is, and what they have scored by now. */
export function updateUserInfoInTeam(): void {
  const me = getMyDetails();
  if (!me) return;
  takePartInWeek(me);
  const gain = Math.max(0, (Config.score ?? 0) - me.totalScore);
  team.weeklyScoreInc += gain;
  me.weeklyScore += gain;
  me.totalScore += gain;
  me.name = Config.userName ?? '';
  me.picId = Config.picId ?? '';
  me.network = Config.network ?? 0;
  saveData();
}

/** The player has given a hint. */
export function incWeeklyHelpsDone(): void {
  const me = getMyDetails();
  if (!me || !canChat()) return;
  takePartInWeek(me);
  team.weeklyHelpsInc++;
  me.weeklyHelps++;
  saveData();
}

/** The player has written something. */
export function incWeeklyChatsDone(): void {
  if (!canChat()) return;
  team.weeklyChatsInc++;
  saveData();
}

/** What the player does from now on counts for the club's week. */
function takePartInWeek(me: TeamMember): void {
  if (me.weekNumber === team.weekNumber) return;
  Object.assign(me, {
    weekNumber: team.weekNumber,
    prevWeekScore: me.weeklyScore,
    prevWeekHelps: me.weeklyHelps,
    weeklyScore: 0,
    weeklyHelps: 0,
  });
}

export function getPicForPlayer(picId: string, network: number): string {
  return network === 1 ? Util.getFBImageURL(picId) : TeamConfig.getAvatarUrl(picId);
}

export { censorString as getChatSanitizedString, checkProfanity as isOffensiveInput } from '../../../core/Profanity.ts';
