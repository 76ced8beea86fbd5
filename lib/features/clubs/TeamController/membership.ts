import { ranks } from '../../../../wire/clubs.ts';
import { Team, TeamMember } from '../../../../wire/records/Team.ts';
import * as Config from '../../../core/Config.ts';
import * as Util from '../../../core/Util/index.ts';
import * as ChatController from '../ChatController.ts';
import * as RecommendedTeams from '../RecommendedTeams.ts';
import * as TeamApp from '../TeamApp.ts';
import * as TeamConfig from '../TeamConfig.ts';
import * as TeamInfo from '../TeamInfo.ts';
import { getAllTimeTeamMembersInfo, getMyDetails, getMyRank, isUserLeader, mayJoin } from './members.ts';
import { makeNativeCall } from './native.ts';
import {
  announce,
  getMyDetailsAsMsg,
  getPlayerDetailsAsMsg,
  getTeamDetailsAsMsg,
  sendSystemMessage,
} from './notices.ts';
import { fetchTeam } from './others.ts';
import { readTeam } from './reading.ts';
import { type Answer, ask, begin, getObj, type Info, tellScore } from './requests.ts';
import { getTeamGroupId, getTeamId, isUserInTeam, saveData, setTeam, team, viewedTeamsInfo } from './state.ts';
import { syncTeam } from './sync.ts';

/* What a player can do about their club. Each tells whether it has begun: the screen then shows the loader until it is over. */

/** Founds a club. */
export function createTeam(info: Info): boolean {
  return !isUserInTeam() && begin(() => found(info));
}

async function found(info: Info): Promise<void> {
  const sent = { ...getObj(info), rank: `${ranks.leader}` };
  const price = TeamConfig.config.peek().creationPrice;
  const answer = await ask('ct', sent);
  if (!(answer && 'id' in answer)) return;
  setTeam(newTeam(sent, answer));
  announce('ct');
  const { id, name, badgeUrl: badge, createdAt: joinedAt } = team;
  makeNativeCall({ a: 'createTeam', id, name, badge, joinedAt, rank: ranks.leader, creationPrice: `${price}` });
  const cash = TeamConfig.config.peek().cash - price;
  if (cash >= 0) TeamConfig.change({ cash });
  openMyTeam(TeamInfo.tabs.club);
}

/** With the player as its only member. */
function newTeam(sent: Info, answer: Answer): Team {
  const createdAt = Util.safeInt(answer.lu);
  const weekNumber = Util.safeInt(answer.w);
  const founder = TeamMember.create({
    id: sent.refId,
    name: sent.userName,
    picId: sent.picId,
    network: Util.safeInt(sent.network),
    rank: ranks.leader,
    joinedAt: createdAt,
    lastUpdatedAt: createdAt,
    weekNumber,
    totalScore: Util.safeInt(sent.score),
  });
  return Team.create({
    id: answer.id,
    createdAt,
    lastUpdatedAt: createdAt,
    weekNumber,
    leaderId: sent.leaderId,
    creatorId: sent.creatorId,
    members: [founder],
    ...describe(sent),
  });
}

/** What a player can set about a club, as it was sent. */
function describe(sent: Info): Partial<Team> {
  return {
    name: sent.name,
    searchName: sent.searchName,
    description: sent.desc,
    badgeUrl: sent.badgeUrl,
    minScoreReq: Util.safeInt(sent.minScoreReq),
    joinType: Util.safeInt(sent.joinType),
    country: sent.country,
  };
}

/** Shows the club that the player has just come into. */
export function openMyTeam(tab: number): void {
  RecommendedTeams.resetInfo();
  TeamInfo.showMyTeam(tab);
  TeamApp.showTeamInfo();
  ChatController.connectToServer(getTeamGroupId());
}

/**
 * Joins a club. Whoever is in one leaves it first, and may never come back to it: what they have seen of the other can be
 * hours old, so before that it is asked for anew.
 */
export function joinTeam({ teamId = '' }: Info): boolean {
  return begin(async () => {
    const hadTeam = isUserInTeam();
    const wanted = hadTeam ? await fetchTeam(teamId) : viewedTeamsInfo.get(teamId);
    if (hadTeam && !(wanted && mayJoin(wanted))) return tellWhyNot(teamId, wanted);
    if (wanted && wanted.minScoreReq > 1) await tellScore();
    if (hadTeam && !(await leave())) return tellWhyNot(teamId, undefined);
    const joined = await join(teamId);
    // Where only the answer was lost, the app may have named the new club by now.
    if (joined || isUserInTeam()) return;
    if (hadTeam) endMembership();
    tellWhyNot(teamId, joined);
  });
}

/** Nothing in place of the club means that there was no answer. */
function tellWhyNot(teamId: string, wanted: Team | false | undefined): void {
  if (wanted === undefined) {
    Util.showToastMiddle('Unable to complete action. Please try again in some time.');
    return;
  }
  viewedTeamsInfo.delete(teamId);
  Util.showToastMiddle('Sorry, you cannot join this Club!');
}

async function join(teamId: string): Promise<Team | false | undefined> {
  const answer = await ask('jt', { ...getObj({ teamId }), rank: `${ranks.member}` });
  const joined = answer && readTeam(answer);
  if (!joined) return joined;
  setTeam(joined);
  viewedTeamsInfo.delete(joined.id);
  announce('jt');
  const { id, name, badgeUrl: badge } = joined;
  makeNativeCall({ a: 'joinTeam', id, name, badge, joinedAt: getMyDetails()?.joinedAt ?? 0, rank: ranks.member });
  openMyTeam(TeamInfo.tabs.chat);
  return joined;
}

/** Leaves the club. Whoever leads it hands it over first. */
export function leaveTeam(): boolean {
  if (!isUserInTeam()) return false;
  return begin(async () => {
    if (await leave()) endMembership();
  });
}

async function leave(): Promise<boolean> {
  const heir = isUserLeader() && getAllTimeTeamMembersInfo(team.id).find(({ id }) => id !== Config.refId);
  // Whoever was to lead the club may have left it since: then the servers find somebody.
  if (heir && (await setRank(heir.id, ranks.leader))) {
    const me = getMyDetails();
    if (me) me.rank = ranks.member;
    saveData();
  }
  if (!(await ask('lt', getObj()))) {
    // The answer may have been lost, and the player be out.
    syncTeam();
    return false;
  }
  sendSystemMessage('lt', getMyDetailsAsMsg());
  resetTeam();
  return true;
}

/** The player is in no club any more, and hears so. */
export function endMembership(): void {
  makeNativeCall({ a: 'leaveTeam' });
  TeamApp.showRecommendedTeams();
}

/** Forgets the club, with all that was said there. */
export function resetTeam(): void {
  const groupId = getTeamGroupId();
  RecommendedTeams.resetInfo();
  announce(undefined);
  ChatController.makePresenceUnavailable();
  setTeam(Team.create());
  if (groupId) ChatController.clearChatHistoryForContact(groupId);
}

/** Gives a member another rank, which only the leader may. Whoever makes somebody else the leader has been it. */
export function changeRank({ playerId = '', playerRank = '' }: Info): boolean {
  if (!isUserLeader()) {
    Util.showToastMiddle('You are not allowed to perform this action.');
    return false;
  }
  return begin(async () => {
    const rank = Util.safeInt(playerRank);
    const isChanged = await setRank(playerId, rank);
    if (isChanged && rank === ranks.leader) await setRank(Config.refId ?? '', ranks.formerLeader);
  });
}

async function setRank(playerId: string, rank: number): Promise<boolean> {
  const sent = { ...getObj(), rank: `${getMyRank()}`, playerId, playerRank: `${rank}` };
  if (!(await ask('cr', sent))) return false;
  const member = team.members.find(({ id }) => id === playerId);
  if (!member) return true;
  member.rank = rank;
  saveData();
  sendSystemMessage('cr', getPlayerDetailsAsMsg(member));
  return true;
}

/** Changes what the club says of itself. */
export function updateTeam(info: Info): boolean {
  return begin(async () => {
    const sent = getObj({ ...info, teamId: getTeamId() });
    if (!(await ask('ut', sent))) return;
    const oldName = team.name;
    Object.assign(team, describe(sent));
    saveData();
    if (team.name !== oldName) sendSystemMessage('ut', getTeamDetailsAsMsg(team));
    makeNativeCall({ a: 'updateTeam', name: team.name, badge: team.badgeUrl });
    TeamApp.showTeamInfo();
  });
}
