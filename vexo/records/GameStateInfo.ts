import { bool, int, layout, may, type Of, optional, tableOf, text } from '../../platform/record.ts';

/** The game as it stands; it comes with most messages. */
export const GameStateInfo = layout({
  currentUserLevel: may('userLevel', int),
  consecutiveLogins: may('consLogins', int),
  currentAppVersion: may('appVersion', int),
  lastRatedAppVersion: may('ratedVersion', int, -1),
  userCreatedTimestamp: may('userCreated', int),
  fbConnected: may('fbConnected', optional(bool)),
  isNotifPermissionGranted: may('notifPerms', optional(bool)),
  isOnline: may('isOnline', optional(bool)),
  isPayer: may('isPayer', optional(bool)),
  isInGameQuestsUnlocked: may('areQuestsUnlocked', optional(bool)),
  fbAccessToken: may('fbAccessToken', text),
  coins: may('coins', int),
  trackingPhylum: may('trackingPhylum', text),
  trackingClass: may('trackingClass', text),
  fbConnectCoins: may('fbConnectCoins', int),
  inviteCoins: may('inviteCoins', int),
  /** Coins for a dollar in place of the servers' value, unless 0. */
  dollarOverride: may('dollarOverride', int),
  subscriptionStatus: may('subscriptionStatus', int),
  /** By quest type, what its target is chosen by. */
  questTypeSpecificMetrics: may('questTypeSpecificMetrics', tableOf(int)),
});
export type GameStateInfo = Of<typeof GameStateInfo>;
