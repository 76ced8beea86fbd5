import { signal } from '@preact/signals';
import type { ClubRules } from '../../../platform/contract.ts';
import type { FieldsOf } from '../../../platform/contractTypes.ts';
import { int, type Kind, layout, may, must, type Of, orText, parseJson, text } from '../../../platform/record.ts';
import * as Config from '../../core/Config.ts';
import * as Settings from '../../core/Settings.ts';
import * as RecommendedTeams from './RecommendedTeams.ts';
import * as TeamInfo from './TeamInfo.ts';

/** The app writes all values as texts. */
const number = orText(int);
const flag: Kind<boolean> = { empty: () => false, read: (value) => value === 'true', write: String };
const list: Kind<readonly string[]> = {
  empty: () => [],
  read: (value) => text.read(value).split(':'),
  write: (items) => items.join(':'),
};

/** Times are unix seconds, lengths are seconds. */
const configLayout = layout({
  /** The player's coins. */
  cash: must('cash', number),
  bg: may('bg', text),
  /** What a club may ask of those who join. */
  minScores: must('minScores', list, ['0', '1000', '5000', '10000', '20000', '30000', '50000']),
  /** What scores are called. The chat can be open before the app has said so. */
  scoreText: may('scoreText', text, 'Points'),
  /** Coins that a new club costs. */
  creationPrice: may('creationPrice', number),
  maxMembers: must('maxMembers', number),
  /** The emblems' ids, in the order in which they are offered. */
  badges: must('teamBadges', list),
  teamMatchmakingID: must('matchmakingId', number),
  giftType: may('giftType', text),
  nextGiftRequestAt: must('nextGiftRequestAt', number),
  giftRequestCoolDown: must('giftRequestCoolDown', number),
  numGiftsPerRequest: must('numGiftsPerRequest', number),
  giftRequestExpiry: must('giftRequestExpiry', number),
  giftCurInventory: must('giftCurInventory', number),
  /** Below 1 there is none. */
  giftInventoryLimit: must('giftInventoryLimit', number),
  isTeamPopupFTUEShown: may('isTeamPopupFtueShown', flag),
  defaultBadge: may('defaultTeamBadge', text, '1'),
  /** Stands in for whoever has left the club. */
  defaultPic: may('defaultPic', text),
  defaultPicNetwork: must('defaultPicNetwork', number),
  openSource: may('openSource', text, 'unknown'),
} satisfies FieldsOf<ClubRules>);
type TeamConfig = Of<typeof configLayout>;

/** What the app around the game sends whenever it opens the clubs. */
export const config = signal<Readonly<TeamConfig>>(configLayout.empty());

/** Throws, and leaves all as it was, when something is missing. */
export function loadConfig(json: string): void {
  config.value = configLayout.read(parseJson(json));
  // Whoever comes from nowhere in particular begins with the chat, or with the clubs to choose from.
  if (config.value.openSource === '') {
    RecommendedTeams.selectedTab.value = RecommendedTeams.tabs.clubs;
    TeamInfo.showMyTeam(TeamInfo.tabs.chat);
  }
  TeamInfo.selectedLeaderboard.value = TeamInfo.orders.weekly;
}

export function change(news: Partial<TeamConfig>): void {
  config.value = { ...config.peek(), ...news };
}

/** Whoever writes without a name in the club. */
export const getDefaultName = (id: string) => `Member_${id}`;

/** Where the content server has the clubs' pictures. */
function getImagesBaseUrl(): string {
  const { clubEnvironment, contentUrl } = Settings.get();
  return `${contentUrl}/teams/${Config.gid}/${clubEnvironment}/images/`;
}

const image = (file: string) => `${getImagesBaseUrl()}${file}`;

export const getTotalScoreIcon = () => image('total_score_icon.png');
export const getScoreIcon = () => image('score_icon.png');
export const getCoinImage = () => image('icon_coin.png');
export const getRaysImage = () => image('rays.png');
export const getSearchIcon = () => image('icon_search.png');
export const getRedirectIcon = () => image('icon_redirect_arrow.png');
export const getHelpIcon = () => image('icon_help.png');
export const getLeaveIcon = () => image('icon_leave.png');
export const getButtonIcon = () => image('icon_button.png');
export const getHintIcon = () => image('icon_hint.png');
export const getEditIcon = () => image('icon_edit.png');
export const getGroupIconImage = () => image('icon_group.png');
export const getCloseIcon = () => image('icon_close.png');
export const getLeaderIcon = () => image('icon_leader.png');
export const getMessageIcon = () => image('icon_message.png');
export const getInfoIcon = () => image('icon_info.png');
export const getGenericBadgeIcon = () => image('generic_badge.png');
export const getBackgroundImage = () => image(config.value.bg);
/** Of a club that is only known by its id so far, there is none yet. */
export const getBadgeForTeam = (badge: string) =>
  badge ? image(`badges/${encodeURIComponent(badge)}.png`) : getGenericBadgeIcon();
export const getAvatarUrl = (picId: string) => image(`avatars/${encodeURIComponent(picId)}`);

/** The first three have a medal. */
export function getRankBadgeForMember(place: number): string | undefined {
  const medal = ['gold', 'silver', 'bronze'][place - 1];
  return medal && image(`badge_${medal}.png`);
}
