import * as QuestRuntimes from '../config/QuestRuntimes.ts';
import * as ExperimentController from '../controllers/ExperimentController.ts';
import * as BotsRaw from '../promotion/BotsRaw.ts';
import * as FriendsRaw from '../promotion/FriendsRaw.ts';
import type { SocialQuestsData, SocialQuestsFriendData } from '../records/engineData.ts';
import type { FriendInfoData } from '../records/friendData.ts';
import type { QuestViewData } from '../records/QuestViewData.ts';
import { state } from '../state.ts';
import * as VexoUtils from '../VexoUtils/index.ts';
import * as Quests from './Quests/index.ts';

/* Of the quests that ask for another game, one names a friend who plays it, or somebody made up. */

const KEY = 'friend';
const MINUTE = 60;

/** The variants say which text goes with them. */
const getFriendVariant = () => ExperimentController.getChosenVariant('questInvite');
const getBotVariant = () => ExperimentController.getChosenVariant('VEXOpseudoquestInvite');
const areFriendsOn = () => [1, 2].includes(getFriendVariant());
const isBot = ({ fbId }: SocialQuestsFriendData) => fbId.startsWith('friendly_');

/** For how long somebody is named, in seconds. */
const getStay = () => VexoUtils.safeInt(QuestRuntimes.getRuntime('sqr')) * MINUTE;

/** Names somebody on the quest, if there is anybody to be named. */
export function tryAddSocialInfo(shown: QuestViewData): boolean {
  const data = state.player?.socialQuestsData;
  const areBotsOn = shouldShowBots();
  if (!data || !(areFriendsOn() || areBotsOn) || shown.config.questType !== 'installGame') return false;
  const last = data.questInviteCurrentFriend.get(KEY);
  if (!last || VexoUtils.getCurrentTimestamp() - last.timeSeen >= getStay()) attachAnother(data, areBotsOn);
  const friend = data.questInviteCurrentFriend.get(KEY);
  if (!friend || !(isBot(friend) ? areBotsOn : state.game?.fbConnected)) return false;
  shown.socialQuest = true;
  shown.socialIcon = getPicture(friend);
  shown.socialDescription = getText(shown, friend);
  return true;
}

function attachAnother(data: SocialQuestsData, areBotsOn: boolean): void {
  data.socialQuestBotShown = false;
  const friend = state.game?.fbConnected && areFriendsOn() ? pickFriend(data) : undefined;
  if (friend) {
    attach(data, friend);
    return;
  }
  const bots = areBotsOn ? BotsRaw.getBotList() : [];
  const bot = bots[Math.floor(Math.random() * bots.length)];
  if (!bot) return;
  attach(data, bot);
  data.socialQuestBotShown = true;
  data.socialQuestBotShownTs = VexoUtils.getCurrentTimestamp();
}

/** By chance, but nobody again before all had their turn. */
function pickFriend({ questInviteFriend: seen }: SocialQuestsData): FriendInfoData | undefined {
  const friends = FriendsRaw.getFriendsList();
  if (friends.every(({ refId }) => seen.has(refId))) seen.clear();
  const others = friends.filter(({ refId }) => !seen.has(refId));
  const friend = others[Math.floor(Math.random() * others.length)];
  if (friend) seen.set(friend.refId, 1);
  return friend;
}

function attach(data: SocialQuestsData, { refId, fbId, name }: FriendInfoData): void {
  const [firstName = ''] = name.split(' ');
  data.questInviteCurrentFriend.set(KEY, { refId, fbId, name: firstName, timeSeen: VexoUtils.getCurrentTimestamp() });
}

/** Somebody made up comes rarely, and never in a player's first days. */
function shouldShowBots(): boolean {
  const rule = QuestRuntimes.getRuntime('psr');
  if (!Array.isArray(rule) || rule.length <= 2 || getBotVariant() === 0) return false;
  const [firstDay = 0, forPayers = 0, days = 0] = rule.map(VexoUtils.safeInt);
  if (Quests.getDXValue() < firstDay || (state.game?.isPayer && forPayers === 0)) return false;
  const since = VexoUtils.getCurrentTimestamp() - (state.player?.socialQuestsData?.socialQuestBotShownTs ?? 0);
  return since < getStay() || since >= days * VexoUtils.DAY;
}

function getPicture(friend: SocialQuestsFriendData): string {
  if (isBot(friend)) return BotsRaw.pictureOf(friend.fbId);
  const token = state.game?.fbAccessToken;
  return FriendsRaw.pictureOf(friend.fbId) + (token ? `&access_token=${encodeURIComponent(token)}` : '');
}

function getText({ config }: QuestViewData, friend: SocialQuestsFriendData): string {
  const variant = isBot(friend) ? getBotVariant() : getFriendVariant();
  const text = QuestRuntimes.getRuntime('sqs', variant - 1) ?? config.description;
  return `${text}`
    .replaceAll('%name%', () => friend.name)
    .replaceAll('%game%', VexoUtils.getGameNameById(config.gameHosted));
}

/** How a quest's view is tracked that names somebody; `place` is its place in the list. */
export function getTrackingIdInfo(place: number): string {
  return `social_quest_${place}_${getFriendVariant()}`;
}

export function resetQuestInviteFriend(): void {
  state.player?.socialQuestsData?.questInviteCurrentFriend.clear();
}

export function resetData(): void {
  resetQuestInviteFriend();
  state.player?.socialQuestsData?.questInviteFriend.clear();
}
