import { int, listOf, message, type Of, text } from '../protobuf.ts';

/** Who the player is, as kept on the device in "user.pb". Times are unix seconds, flags are "1" or empty. */
export const UserData = message({
  /** The account on the game's servers; empty until the first login. */
  qvId: [1, text],
  /** Under this id the state of the game is synced. */
  syncId: [2, text],
  xpromoId: [3, text],
  gpsid: [4, text],
  /** Made on the device, so it is there before any server has answered. */
  trackingId: [5, text],
  name: [6, text],
  email: [7, text],
  gender: [8, text],
  fbid: [9, text],
  /** The social network's id for all games of one maker. */
  fbbid: [10, text],
  curDevice: [11, text],
  deviceId: [12, text],
  created: [13, text],
  lastUpdate: [14, text],
  /** The servers' proof of who this is, for their other services. */
  gameUserInfoHash: [15, text],
  xpromoHash: [16, text],
  advertiserId: [17, text],
  adjustId: [18, text],
  isPayer: [19, text],
  /** Whether the servers know of the payer. */
  payerStatusSynced: [20, text],
  /** What the player typed in; stands in for what no social login has told. */
  chosenName: [21, text],
  chosenEmail: [22, text],
  chosenCountry: [23, text],
  chosenMinAge: [24, text],
  chosenMaxAge: [25, text],
  countryCode: [26, text],
  subDivision: [27, text],
  city: [28, text],
  installNetwork: [29, text],
  installCampaign: [30, text],
  installAdGroup: [31, text],
  installCreative: [32, text],
  dob: [33, text],
  trackerToken: [34, text],
  /** A secret: lives in memory only and is never written. */
  fbAccessToken: [35, text],
  fbPermissions: [36, text],
  /** Accounts linked by social logins, each with its network: 1 Facebook, 2 Apple. */
  connectQvIds: [37, listOf(text)],
  connectNetworks: [38, listOf(int)],
  appleUserId: [39, text],
  /** "1" after a Facebook login, "3" after an Apple login. */
  loginType: [40, text],
  /** "gdpr", "ccpa", "unknown" until the servers have told, or anything else for neither. */
  applicablePrivacyLaw: [41, text],
  privacyVersionChecked: [42, text],
  firebaseAppInstanceId: [43, text],
  ipCountryCode: [44, text],
});
export type UserData = Of<typeof UserData>;
