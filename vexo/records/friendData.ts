import { bool, int, layout, listOf, may, type Of, optional, tableOf, text } from '../../platform/record.ts';

/* The maker's other games, and the friends who play them. */

/** A friend, or somebody made up. */
export const FriendInfoData = layout({
  refId: may('refId', text),
  fbId: may('fbId', text),
  name: may('name', text),
  pic: may('pic', text),
  bot: may('bot', bool),
});
export type FriendInfoData = Of<typeof FriendInfoData>;

const FriendInteractionData = layout({
  timestamp: may('ts', int),
  coins: may('coins', int),
  questId: may('questId', text),
});

const FriendsSurfacingData = layout({
  friendSlotsLastUpdate: may('friendSlotsLastUpdate', int),
  friendsShownMap: may('friendsShownMap', tableOf(listOf(FriendInfoData))),
  fbConnected: may('fbConnected', int),
  xpromoClicks: may('xpromoClicks', tableOf(FriendInteractionData)),
  incentiveAdWallShownTs: may('incentiveAdWallShownTs', int),
});

const FriendsSurfacingOverrideData = layout({
  installTs: may('installTs', int),
  clickTs: may('clickTs', int),
  friendClicked: may('friendClicked', optional(FriendInfoData)),
  friendInstalled: may('friendInstalled', optional(FriendInfoData)),
  gameId: may('gameId', int, -1),
});

/** How many games of others the player has, and had at most. */
const InstalledAppsData = layout({
  maxInstalled: may('m', int),
  currentlyInstalled: may('c', int),
  recordingTime: may('d', int),
});

export const CommonPromotionData = layout({
  friendsData: may('newAdWallData', optional(FriendsSurfacingData)),
  competitorGamesInstalled: may('competitorGamesInstalled', tableOf(InstalledAppsData)),
  overrideFriendData: may('overrideFriendData', optional(FriendsSurfacingOverrideData)),
});
