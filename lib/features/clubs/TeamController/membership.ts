import { ranks } from '../../../../wire/clubs.ts';
import { Team, TeamMember } from '../../../../wire/records/Team.ts';
import * as Config from '../../../core/Config.ts';
import * as Util from '../../../core/Util/index.ts';
import * as ChatController from '../ChatController.ts';
import * as RecommendedTeams from '../RecommendedTeams.ts';
import * as TeamApp from '../TeamApp.ts';
import * as TeamConfig from '../TeamConfig.ts';
import * as TeamInfo from '../TeamInfo.ts';
import { getAllTimeTeamMembersInfo, getMyDetails, getMyRank, isUserLeader } from './members.ts';
import { makeNativeCall } from './native.ts';
import {
  announce,
  getMyDetailsAsMsg,
  getPlayerDetailsAsMsg,
  getTeamDetailsAsMsg,
  sendSystemMessage,
} from './notices.ts';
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
  if (!answer?.id) return;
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

/** Joins a club. Whoever is in one leaves it first. */
export function joinTeam({ teamId = '' }: Info): boolean {
  return begin(async () => {
    const hadTeam = isUserInTeam();
    if (hadTeam && !(await leave())) return;
    if (await join(teamId)) return;
    // Where only the answer was lost, the app may have named the new club by now.
    if (hadTeam && !isUserInTeam()) endMembership();
  });
}

async function join(teamId: string): Promise<boolean> {
  if ((viewedTeamsInfo.get(teamId)?.minScoreReq ?? 0) > 1) await tellScore();
  const answer = await ask('jt', { ...getObj({ teamId }), rank: `${ranks.member}` });
  const joined = answer && readTeam(answer);
  if (!joined?.id) return false;
  setTeam(joined);
  viewedTeamsInfo.delete(joined.id);
  announce('jt');
  const { id, name, badgeUrl: badge } = joined;
  makeNativeCall({ a: 'joinTeam', id, name, badge, joinedAt: getMyDetails()?.joinedAt ?? 0, rank: ranks.member });
  openMyTeam(TeamInfo.tabs.chat);
  return true;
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
  if (heir) {
    if (!(await setRank(heir.id, ranks.leader))) return false;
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
