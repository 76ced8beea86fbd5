import { Match } from '../../../wire/records/MatchType.ts';
import { Team } from '../../../wire/records/Team.ts';
import * as Util from '../../core/Util/index.ts';
import type { MatchmakingConfig } from './MatchmakingController.ts';
import * as MatchmakingController from './MatchmakingController.ts';
import * as TeamConfig from './TeamConfig.ts';
import * as TeamController from './TeamController/index.ts';

/* Clubs that may suit a player. Each is told in five fields: name, emblem, least score, how to join, and its size. */

/** Whether there is room in a club, and the player has scored enough for it. */
export function addTeamInMatchmakingList(match: Match): boolean {
  const team = readTeam(match);
  if (!team) return false;
  return team.memberCount < TeamConfig.config.peek().maxMembers && TeamController.hasScored(team.minScoreReq);
}

function readTeam({ matchId, matchInfo }: Match): Team | undefined {
  const fields = matchInfo.split(':');
  if (fields.length < 5) return undefined;
  const [name, badgeUrl] = fields;
  const [minScoreReq, joinType, memberCount] = fields.slice(2).map(Util.safeInt);
  return Team.create({ id: matchId, name, badgeUrl, minScoreReq, joinType, memberCount });
}

export function getRecommendedTeams(): Team[] {
  const matches = MatchmakingController.getMatchmakingList(TeamConfig.config.peek().teamMatchmakingID);
  return matches.flatMap((match) => readTeam(match) ?? []);
}

/** Nobody has said yet which clubs there are. */
export function isLooking(): boolean {
  return !MatchmakingController.hasGlobalMatches(TeamConfig.config.peek().teamMatchmakingID);
}

/** Whenever the player is to choose a club. */
export function refreshRecommendedTeams(): void {
  MatchmakingController.refreshMatchmakingList(TeamConfig.config.peek().teamMatchmakingID);
}

/** A new week has begun, and the club's last one says which players it may suit. */
export function updateTeamInGlobalMatchList(): void {
  MatchmakingController.updateInGlobalMatches(TeamConfig.config.peek().teamMatchmakingID);
}

/** The player's club, for others. */
export function getTeamDetailsForMatchmaking(config: MatchmakingConfig): Match | undefined {
  if (!TeamController.isUserInTeam()) return undefined;
  const { badgeUrl, id, joinType, members, minScoreReq, name } = TeamController.team;
  return Match.create({
    matchId: id,
    matchmakingKey: getTeamMatchmakingKey(config),
    matchInfo: [name, badgeUrl, minScoreReq, joinType, members.length].join(':'),
  });
}

const TWO_WEEKS = 1_209_600;

/** The group of clubs in which this one is listed: young ones have their own, the others go by what a member does. */
function getTeamMatchmakingKey({ keys, scoresMultiplier, scoresRange }: MatchmakingConfig): string {
  const { createdAt, prevWeekChats, prevWeekHelps, prevWeekMemberCount, prevWeekScore } = TeamController.team;
  const now = Util.getCurrentTimestamp();
  const age = Util.getWeekStartTime(now) - Util.getWeekStartTime(createdAt || now);
  if (age < TWO_WEEKS) return keys[3] ?? '';
  if (prevWeekMemberCount === 0 || scoresRange.length < 2) return '';
  const scores = [prevWeekScore, prevWeekHelps, prevWeekChats];
  const total = scores.reduce((sum, score, i) => sum + Math.trunc(score * (scoresMultiplier[i] ?? 0)), 0);
  const average = Math.round(total / prevWeekMemberCount);
  const range = scoresRange.findIndex((bound, i) => bound <= average && average < (scoresRange[i + 1] ?? 0));
  return keys[range === -1 ? scoresRange.length - 1 : range] ?? '';
}
