import { ranks } from '../../../../wire/clubs.ts';
import type { ChatMessage } from '../../../../wire/records/ChatArchive.ts';
import type { Team, TeamMember } from '../../../../wire/records/Team.ts';
import * as Config from '../../../core/Config.ts';
import * as Util from '../../../core/Util/index.ts';
import * as ChatController from '../ChatController.ts';
import * as TeamConfig from '../TeamConfig.ts';
import { getPicForPlayer } from './members.ts';
import { getTeamGroupId, isUserInTeam, team } from './state.ts';
import { syncTeam } from './sync.ts';

/*
 * What happens in a club reaches its members as messages of the chat, which say what has happened and to whom. Each phone
 * shows them as notices in its own words.
 */

type Player = Pick<TeamMember, 'id' | 'name' | 'picId' | 'network' | 'rank'>;

export function getPlayerDetailsAsMsg({ id, name, picId, network, rank }: Player): string {
  return [id, Util.getSanitizedString(name), picId, network, rank].join('/');
}

export function getTeamDetailsAsMsg({ id, name, badgeUrl }: Team): string {
  return [id, Util.getSanitizedString(name), badgeUrl].join('/');
}

interface Notice {
  text: string;
  /** The address of what stands before the text. */
  picture: string;
  /** Whether that is a player's face. */
  isAboutPlayer: boolean;
}

type Describe = (details: string) => Notice | undefined;

const aboutPlayer =
  (template: string): Describe =>
  (details) => {
    const [, name = '', picId = '', network] = details.split('/');
    const text = template.replace('%scoreText%', TeamConfig.config.peek().scoreText).replace('%player%', () => name);
    return { text, picture: getPicForPlayer(picId, Util.safeInt(network)), isAboutPlayer: true };
  };

const aboutTeam =
  (template: string): Describe =>
  (details) => {
    const [, name = '', badge = ''] = details.split('/');
    return {
      text: template.replace('%club%', () => name),
      picture: TeamConfig.getBadgeForTeam(badge),
      isAboutPlayer: false,
    };
  };

const aboutNewLeader = aboutPlayer('%player% is the new Leader of the Club!');

const notices: Record<string, Describe> = {
  ct: aboutTeam('Woohoo! %club% created!'),
  jt: aboutPlayer('%player% joined the Club! Give them a warm welcome!'),
  lt: aboutPlayer('%player% left the Club!'),
  rt: aboutPlayer('%player% was removed from the Club!'),
  cr: (details) => (details.split('/')[4] === `${ranks.leader}` ? aboutNewLeader(details) : undefined),
  ut: aboutTeam('Club name has been changed to %club%!'),
  tbs: (score) => ({
    text: `Records broken! An all-time best Weekly ${TeamConfig.config.peek().scoreText} of ${score} has been achieved! Go Team!`,
    picture: TeamConfig.getTotalScoreIcon(),
    isAboutPlayer: false,
  }),
  wts: aboutPlayer('%player% has scored the most %scoreText% this week!'),
  wth: aboutPlayer('%player% is the top Helper of the week! Congratulations!'),
};

/** After these, the club isn't what it was. */
const changing = ['jt', 'lt', 'rt', 'cr', 'ut'];

/** Nobody comes or goes in another's name. */
function isTrue(action: string, details: string, from: string): boolean {
  return !['jt', 'lt'].includes(action) || details.split('/')[0] === from;
}

/** What the chat shows for a message about the club; for some, nothing. */
export function getNotice({ messageText, messageFrom }: ChatMessage): Notice | undefined {
  const { action = '', details = '' } = ChatController.readSystemMessage(messageText) ?? {};
  if (!Object.hasOwn(notices, action) || !isTrue(action, details, messageFrom)) return undefined;
  return notices[action]?.(details);
}

/** A message about the club has arrived. */
export function handleSystemMessage(action: string, details: string, from: string): void {
  if (changing.includes(action) && isTrue(action, details, from)) syncTeam();
}

export function sendSystemMessage(action: string, details: string): void {
  ChatController.sendSystemMessageToGroup('team', action, details);
}

let announcement: 'ct' | 'jt' | undefined;

/** What the others are to hear once the player is in the chat: they have founded the club, or joined it. */
export function announce(action: typeof announcement): void {
  announcement = action;
}

/** Somebody has come into the club's chat or left it, maybe the player. */
export function presenceReceived(): void {
  if (!isUserInTeam() || !ChatController.isMucRoomJoined.peek()) return;
  if (announcement === 'ct') sendSystemMessage('ct', getTeamDetailsAsMsg(team));
  if (announcement === 'jt') sendSystemMessage('jt', getMyDetailsAsMsg());
  announcement = undefined;
}

/** For a notice about the player. */
export function getMyDetailsAsMsg(): string {
  const { refId, userName, picId, network } = Config;
  const player = { id: refId ?? '', name: userName ?? '', picId: picId ?? '', network: network ?? 0 };
  return getPlayerDetailsAsMsg({ ...player, rank: ranks.member });
}

/** A new week has begun: says who has done the most in the last one. Each phone finds out for itself. */
export function checkAndShowWeeklyMessages(isBestBroken: boolean): void {
  if (isBestBroken) addNotice('tbs', `${team.bestWeekScore}`);
  const played = team.members.flatMap((member) => lastWeekOf(member) ?? []);
  const topScorer = firstBy('score', played);
  const topHelper = firstBy('helps', played);
  if (topScorer) addNotice('wts', getPlayerDetailsAsMsg(topScorer));
  if (topHelper) addNotice('wth', getPlayerDetailsAsMsg(topHelper));
}

interface LastWeek {
  member: TeamMember;
  score: number;
  helps: number;
}

const WEEK = 604_800;

function lastWeekOf(member: TeamMember): LastWeek | undefined {
  if (member.weekNumber === team.weekNumber) {
    return { member, score: member.prevWeekScore, helps: member.prevWeekHelps };
  }
  const thisWeek = Util.getWeekStartTime(Util.getCurrentTimestamp());
  if (thisWeek - Util.getWeekStartTime(member.lastUpdatedAt) > WEEK) return undefined;
  return { member, score: member.weeklyScore, helps: member.weeklyHelps };
}

/** Whoever has the most, unless others have as much. */
function firstBy(what: 'score' | 'helps', played: LastWeek[]): TeamMember | undefined {
  const [first, second] = [...played].sort((a, b) => b[what] - a[what]);
  return first && first[what] > (second?.[what] ?? 0) ? first.member : undefined;
}

function addNotice(action: string, details: string): void {
  const text = ChatController.getSystemMessage('team', action, details);
  ChatController.addMessage(Config.refId ?? '', text, getTeamGroupId());
}
