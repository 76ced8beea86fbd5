import { type Kind, layout, may, type Of } from '../../platform/record.ts';

/** The servers send a value as what it is or as its text. One that is neither counts as missing, and costs no other. */
function loose<T>(read: (value: unknown) => T | undefined): Kind<T | undefined> {
  return { empty: () => undefined, read, write: (value) => value };
}

const numeral = (form: RegExp) => loose((value) => (form.test(`${value}`) ? Number(value) : undefined));
const int = numeral(/^-?\d{1,15}$/);
const positive = numeral(/^[1-9]\d{0,14}$/);
const bool = loose((value) => value === true || value === 'true');
const text = loose((value) => (typeof value === 'string' ? value : undefined));

/** What the servers have of the player's game. */
export const ServerGame = layout({
  cash: may('ca', int),
  normalHints: may('nhi', int),
  windHints: may('whi', int),
  burstHints: may('bhi', int),

  createdTime: may('cs', int),
  /** When the player got the variants of experiments that the servers know. */
  lastUserExpUpdateAt: may('lueu', int),
  isPayer: may('ip', bool),
  isNoAdsPackageBuyer: may('na', bool),
  collectedFbConnectCash: may('fc', bool),

  currentPuzzle: may('pc', positive),
  wisdomScore: may('ws', int),
  currentBwThreshold: may('bbl', int),
  bwCurrentProgress: may('blc', int),
  playSound: may('so', bool),
  playMusic: may('mu', bool),
  /** As JSON, like the puzzle's progress. */
  bonusWords: may('bw', text),
  mainPuzzleProgress: may('mpp', text),
  username: may('un', text),
  profilePicture: may('pic', text),
  /** The completed sets, joined by "-". */
  stamps: may('scr', text),
  /** When the next daily reward can be claimed, and which one it is. */
  nextDailyBonusClaimTimestamp: may('ndt', int),
  nextDailyBonusRewardDay: may('ndr', int),
  completedSeasonFrames: may('cosfd', text),
  currentSeason: may('cusfd', text),
  /** The quotes of all daily challenges that the player has solved, and how many of these were in a row. */
  quotes: may('dcq', text),
  streak: may('dcs', int),
});
export type ServerGame = Of<typeof ServerGame>;
