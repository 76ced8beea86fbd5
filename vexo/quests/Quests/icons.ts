import type { QuestConfig } from '../../records/QuestConfig.ts';
import { state } from '../../state.ts';
import * as VexoConstants from '../../VexoConstants.ts';

/** For the types to which the game gives no icon. This one has them all; others of the maker's don't. */
const files: ReadonlyMap<string, string> = new Map(
  Object.entries({
    watchVideos: 'watchVideos',
    watchVideosInTime: 'watchVideos',
    spinSpinner: 'spinSpinner',
    useHint: 'useHint',
    purchaseCoins: 'purchaseCoins',
    purchaseNoAds: 'purchaseCoins',
    completeOffer: 'purchaseCoins',
    fbConnect: 'fbConnect',
    fbLike: 'fbConnect',
    followTwitter: 'inviteTwitter',
    inviteWhatsapp: 'inviteWhatsApp',
    inviteTwitter: 'inviteTwitter',
    inviteFbMessenger: 'inviteFbMessenger',
    inviteInstagram: 'inviteInstagram',
    // So the file is called.
    inviteTumblr: 'inviteTumbler',
    inviteGooglePlus: 'inviteGooglePlus',
    inviteMessage: 'inviteMessage',
    inviteEmail: 'inviteEmail',
    dailyQuestsSpins: 'spinSpinner',
    dailyQuestsSpecialWords: 'specialWords',
    dailyQuestsWatchToEarn: 'watchVideos',
    openSubscription: 'openSubscription',
    inviteContactBook: 'contactBook',
    dailyQuestsBonusClaims: 'bonusClaims',
    dailyQuestsPuzzleClears: 'dailyPuzzleClears',
    playDailyPuzzle: 'puzzleClears',
    useHintTarget: 'useHint',
    useHintBurst: 'useHint',
    streakQuestsGameMilestones: 'streakQuestsGameMilestones',
    streakQuestsGamePoints: 'streakQuestsGamePoints',
    streakQuestsPlayLevels: 'streakQuestsPlayLevels',
    streakQuestsStarWords: 'specialWords',
    streakQuestsVideos: 'watchVideos',
    streakQuestsSpin: 'spinSpinner',
    vipLevelComplete: 'openSubscription',
    purchasePremiumAvatar: 'purchasePremiumAvatar',
    inviteFriends: 'inviteFriends',
    inviteXFriends: 'inviteFriends',
  }),
);

export function getQuestIcon({ questType, gameHosted }: QuestConfig): string {
  const { questTypeParams, vexoCustomisableQCVariant, gameId } = state.init;
  const { icon = '', iconV2 = '' } = questTypeParams.get(questType) ?? {};
  if (icon) return (vexoCustomisableQCVariant && iconV2) || icon;
  const images = `${VexoConstants.questsBaseUrl()}images/`;
  const file = files.get(questType);
  if (file) return `${images}questIcons/${file}.png`;
  return `${images}icons/icon_${questType === 'installGame' ? gameHosted : gameId}.png`;
}
