import {
  bool,
  DamagedField,
  int,
  isMap,
  type Kind,
  later,
  layout,
  listOf,
  mapOf,
  may,
  must,
  type Of,
  optional,
  positive,
  real,
  type Section,
  section,
  text,
} from '../../../platform/record.ts';
import { signalOf } from '../../../platform/signalOf.ts';
import { AlreadyPlayedPuzzleData } from './AlreadyPlayedPuzzleData.ts';
import { HintsData } from './HintsData.ts';
import { PuzzleRecord } from './PuzzleRecord.ts';

export const foundLine = layout({
  start: must('sk', int),
  end: must('ek', int),
  cells: must('p', listOf(int)),
  color: must('c', int),
});

export const hintedWord = layout({
  position: must('p', int),
  color: must('c', int),
});

/** Whatever stands there, the word is found. */
export const mark: Kind<string> = { ...text, read: () => '1' };

/** What a feature keeps. It is looked at when the feature gets it back: a damaged one costs no more than it holds. */
const feature: Kind<Section> = { ...section, read: (value) => value as Section };

/** The whole saved game. */
export const PuzzleData = layout({
  /** The number of the main puzzle, from 1. */
  currentPuzzle: must('cp', positive),
  isPayer: must('p', bool),
  /** When the server created the player, in unix seconds. */
  createdTime: must('ct', int),
  /** Today's session, from 1. */
  sessionNum: must('sn', int),
  installTime: must('it', int),
  advertiserId: may('advid', optional(text)),
  limitAdTracking: may('lat', optional(bool)),
  /** Days are days of the year. */
  lastLogin: must('ll', int),
  consecutiveLogin: must('cl', int),
  prevDay: must('pd', int),
  wisdomScore: must('ws', int),

  // The puzzle that is being played; a new one clears all of it.
  currentLevelWisdomScore: must('clws', int),
  windHintsUsed: must('whu', int),
  totalWindHintsAvailable: must('twha', int),
  bonusWordsFound: must('bwf', listOf(text)),
  /** Each found answer, mapped to "1". */
  foundWords: must('fw', mapOf(mark)),
  foundWordsLinesData: must('fwld', listOf(foundLine)),
  hintWordFound: must('hwf', mapOf(hintedWord)),
  windHintDummyLetterPos: must('whdp', listOf(int)),
  lineColors: must('lc', listOf(text)),
  /** The same words once more: this list is what views show and the servers keep. */
  bonusWordsFoundLevel: must('bwfl', listOf(text)),

  currentBwThreshold: must('bwcl', int),
  bwCurrentProgress: must('bwcp', int),
  puzzleGratificationCount: may('pgc', int),
  privacyPolicyAccepted: must('ppa', bool),
  isOptOutDisclaimerSeen: must('oods', bool),
  gameSync: must('gs', feature),
  gameEconomy: must('ge', feature),
  /** 0 when the letter grid stands upright. */
  rotateMatrixAngle: must('ra', real),

  currentPuzzleFtue: must('cpf', int),
  isPuzzleFtuePlayed: must('ipfp', bool),
  isRotateFtuePlayed: must('rfp', bool),
  isNormalHintFtuePlayed: must('nhfp', bool),
  isBurstHintFtuePlayed: must('bhfp', bool),
  isWindHintFtuePlayed: must('whfp', bool),
  isWindHintDisabledFtuePlayed: must('whdfp', bool),
  isW2EFtuePlayed: must('w2efp', bool),
  isBonusWordFtuePlayed: must('bwfp', bool),
  showW2EButton: must('sw2eb', bool),
  showRotateButton: must('srb', bool),
  showNormalHintButton: must('snhb', bool),
  showBurstHintButton: must('sbhb', bool),
  showWindHintButton: must('swhb', bool),
  showBonusWordButton: must('sbwb', bool),

  playMusic: must('music', bool, true),
  playSound: must('sound', bool, true),
  prevDOfUser: must('pdou', int),
  /** Seconds and coins spent in the puzzle. */
  puzzleTime: must('pt', int),
  puzzleCashSpent: may('pcs', int),
  shouldShowHCJewelNotif: must('hcjn', bool),
  /** The loaded puzzle under its id. */
  currGridData: must('cgd', mapOf(later(() => PuzzleRecord))),
  /** A progress that the server has sent waits in the next field. */
  progressToRestore: must('ptr', bool),
  mainPuzzleProgress: must('mpp', text),
  appData: may(
    'appd',
    later(() => AlreadyPlayedPuzzleData),
  ),
  totalAvailableFlags: may('taf', int, 13),
  lastDownloadedFlagVersion: may('ldfv', int),
  dailyRewards: may('dr', feature),
  uxNudges: may('uxn', feature),
  vexoData: may('vexo', feature),
  dailyChallenge: may('dc', feature),
  adsData: may('ads', feature),
  /** The DT build has adverts of its own rules, also for players whom no experiment gives any. */
  isInstalledFromDtBuild: may('dt', bool),
  rateUsData: may('ru', feature),
  adjustInstallEventsTriggered: may('aies', mapOf(bool)),
  stampCollectionData: may('sc', feature),
  username: may('un', text),
  profilePicture: may('pic', text),
  updateInfraData: may('ui', feature),
  noAds: may('na', feature),
  pendingForceSync: may('pf', bool),
  puzzlesClearedTodayCount: may('pct', int),
  hasUserTappedBackToday: may('tbt', bool),
  eventStatus: may('es', feature),
  leaderboardData: may('ld', feature),
  hiddenWordsData: may('hwd', feature),
  riverRaceData: may('rr', feature),
  lineColorsNotSelectedIndexes: may('lcns', listOf(int)),
  w2e: may('w2eo', feature),
  isNotifPermissionGranted: may('npg', bool),
  isEligibleForFirstPuzzleFtueOpts: may('fo', bool),
  seasonsData: may('sd', feature),
  framesData: may('fd', feature),
  debugData: may('dd', feature),
  gf: may('gf', feature),
  dcStreakData: may('dcs', feature),
  wrd: may('wrd', feature),
  pfd: may('pfd', feature),
  /** Which set of puzzles the player has: 0 is classic, from 1 on the core-loop rules hold. */
  contentVariant: may('cv', int),
  hintsData: may('hnd', mapOf(later(() => HintsData))),
  lastHintRevealedIndex: may('li', int, -1),
  dealsData: may('dl', feature),
  storeLogicData: may('sld', feature),
});
export type PuzzleData = Of<typeof PuzzleData>;

const keysOfPuzzle = 'clws whu twha bwf fw fwld hwf whdp lc bwfl pgc ra pt pcs cgd ptr mpp lcns hnd li'.split(' ');

/**
 * A damaged save with a new game's values where its own can't be read. One of the running puzzle's costs all that was
 * found in it. For the level there is no such value.
 */
export function mended(saved: unknown): unknown {
  try {
    PuzzleData.read(saved);
    return saved;
  } catch (error) {
    if (!isMap(saved) || !(error instanceof DamagedField) || error.key === 'cp') return saved;
    const fresh = PuzzleData.write(PuzzleData.empty());
    const keys = keysOfPuzzle.includes(error.key) ? keysOfPuzzle : [error.key];
    return mended({ ...saved, ...Object.fromEntries(keys.map((key) => [key, fresh[key]])) });
  }
}

/** The running game's. A loaded save is filled in here, so whoever holds it holds the current one. */
export const puzzleData = PuzzleData.empty();

// What the game watches of it.

/** The level of the bonus-word meter, from 0, and the letters in it. */
export const currentBwThreshold = signalOf(puzzleData, 'currentBwThreshold');
export const bwCurrentProgress = signalOf(puzzleData, 'bwCurrentProgress');
export const shouldPlayMusic = signalOf(puzzleData, 'playMusic');
export const shouldPlaySounds = signalOf(puzzleData, 'playSound');
/** What the server has is older than what is here, and can't wait for the next sync. */
export const isPendingForceSync = signalOf(puzzleData, 'pendingForceSync');
