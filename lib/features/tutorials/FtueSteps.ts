import type { ViewKey } from '../../../platform/ViewKey.ts';
import * as GameController from '../../game/GameController/index.ts';
import * as GameUIController from '../../game/GameUIController.ts';
import * as HiddenWordsController from '../../game/HiddenWordsController.ts';
import type { Screen } from '../../game/screens.ts';
import * as StampCollectionController from '../collection/StampCollectionController/index.ts';
import * as DailyChallengeController from '../dailyChallenge/DailyChallengeController/index.ts';
import * as DCStreakLogic from '../dailyChallenge/DCStreakLogic/index.ts';
import * as DailyChallengeLandingScreen from '../dailyChallenge/landing/DailyChallengeLandingScreen.ts';
import * as LandingPageRevamp from '../journey/landing/LandingPageRevamp.ts';
import { profileBorder } from '../journey/landing/profileBorder.ts';
import * as OutroScreen from '../journey/outro/OutroScreen.ts';
import * as WisdomTournament from '../leaderboard/WisdomTournament.ts';
import * as GameScreen from '../puzzle/gameScreen/GameScreen.ts';
import * as HintsBarKeys from '../puzzle/hintsBar/HintsBarKeys.ts';
import * as FirstPuzzle from './FirstPuzzle.ts';
import * as ProfileFtueLogic from './ProfileFtueLogic.ts';
import * as PuzzleSteps from './PuzzleSteps.ts';
import type { Outline } from './panes.ts';

/** Something that the game explains once: all is dark but for one control, and a card speaks of it. */
export interface Step {
  /** The screens that it comes on, and when it is due there. */
  due: Partial<Record<Screen, () => boolean>>;
  /** It explains what lies before the player, and would be too late after that. All others wait for their turn. */
  isNeeded?: boolean;
  /** As the rows call it. */
  tracking: string;
  /** The control. Its own action ends the step, by `FtueController.hideFtue(false)`. */
  target?: () => ViewKey | undefined;
  /** The outline of the light on it. */
  lit?: Outline;
  arrow?: 'above' | 'below' | 'beside';
  /** What a hand points at. */
  hand?: () => ViewKey;
  card?: Card;
  /** Both note what isn't to come again. */
  shown?(): void;
  done?(): void;
}

interface Card {
  /** Stressed between two bars. */
  text: string | (() => string);
  /** Over the control, under it, or in the middle of the screen. Lengths are units of the design. */
  place: 'above' | 'below' | 'middle';
  drop?: number;
  width?: number;
  /** It stands beside the middle, near its control. */
  isAside?: boolean;
  /** "Got it!" ends the step. */
  hasButton?: boolean;
  /** A cross ends the step, and so does a touch on the dark. */
  mayClose?: boolean;
}

const WIDE = 1250;

const table = {
  FP1: guide(0),
  FP2: guide(1),
  FP3: guide(2),
  FP4: {
    due: { '/GameScreen': () => isGuideAt(3) },
    isNeeded: true,
    tracking: 'step_4',
    card: { text: 'Find the last word to finish this puzzle!', place: 'middle', hasButton: true },
    shown: () => PuzzleSteps.markPuzzleFtuePlayed(),
    done: () => FirstPuzzle.endStep(),
  },
  NH: {
    due: { '/GameScreen': () => PuzzleSteps.showNormalHintFtue() },
    isNeeded: true,
    tracking: 'ftue_hint',
    target: () => HintsBarKeys.normalHintKey,
    lit: 'circle',
    arrow: 'above',
    card: { text: 'Use the |HINT| to reveal the first letter of a word!', place: 'above' },
    shown() {
      GameController.puzzleData.showNormalHintButton = true;
    },
    done: () => PuzzleSteps.markNormalHintFtuePlayed(),
  },
  BH: {
    due: { '/GameScreen': () => PuzzleSteps.showBurstHintFtue() },
    isNeeded: true,
    tracking: 'ftue_burst_hint',
    target: () => HintsBarKeys.burstHintKey,
    lit: 'circle',
    arrow: 'above',
    card: { text: 'The |BURST HINT| reveals the first letter of 3 words!', place: 'above' },
    shown() {
      GameController.puzzleData.showBurstHintButton = true;
    },
    done: () => PuzzleSteps.markBurstHintFtuePlayed(),
  },
  DC_ANSWER_BLOCK: {
    due: { '/DailyChallengeScreen': () => DailyChallengeController.shouldShowDCAnswerBlockFtue() },
    isNeeded: true,
    tracking: 'ftue_dc2',
    target: () => DailyChallengeController.answerBlockKey,
    lit: 'box',
    card: { text: 'Find the missing words to complete the quote!', place: 'middle', drop: 460, hasButton: true },
    shown: () => DailyChallengeController.markDCAnswerBlockFtueDone(),
  },
  BW: {
    due: {
      '/GameScreen': () => PuzzleSteps.showBonusWordFtue(),
      '/DailyChallengeScreen': () => DailyChallengeController.showBonusWordFtue(),
    },
    tracking: 'ftue_bonus_word',
    target: () => GameUIController.bonusWordsIcon,
    lit: 'circle',
    arrow: 'below',
    card: { text: 'You found a |BONUS WORD!| Bonus words are stored here.', place: 'middle', hasButton: true },
    shown: () => PuzzleSteps.markBonusWordFtuePlayed(),
  },
  DC: {
    due: { '/GameScreen': () => DailyChallengeController.showDailyChallengeGameScreenFtue() },
    tracking: 'ftue_dc1',
    target: () => HintsBarKeys.dailyChallengeKey,
    lit: 'circle',
    arrow: 'above',
    card: {
      text: 'You have unlocked |Daily Challenge!| Tap here to begin!',
      place: 'above',
      width: WIDE,
      isAside: true,
    },
    shown: () => DailyChallengeController.markDailyChallengeGameScreenFtueDone(),
  },
  DC_REDIRECT_FROM_PUZZLE: {
    due: { '/GameScreen': () => DailyChallengeController.showDailyChallengeRedirectFtueOnGameScreen() },
    tracking: 'dc_redirect_1',
    target: () => HintsBarKeys.dailyChallengeKey,
    lit: 'circle',
    arrow: 'above',
    card: {
      text: "Today's |Daily Challenge| is brewing! Play Now!",
      place: 'above',
      width: WIDE,
      isAside: true,
      mayClose: true,
    },
    shown: () => DailyChallengeController.setDCRedirectPromptShownForTheDay(),
  },
  HIDDEN_WORD: {
    due: { '/GameScreen': () => HiddenWordsController.shouldShowFtue() },
    isNeeded: true,
    tracking: 'ftue_hidden_words',
    target: hiddenWordKey,
    lit: 'pill',
    arrow: 'below',
    card: {
      text: () =>
        HiddenWordsController.isBlank ? 'Find the hidden word!' : 'Find the |Hidden Word| and \nget extra coins!',
      place: 'middle',
      width: WIDE,
      hasButton: true,
    },
    shown: () => HiddenWordsController.markFtueSeen(),
  },
  DC_FIRST_COLLECTION: {
    due: { '/DailyPuzzleLandingScreen': () => DailyChallengeController.shouldShowDCFirstCollectionFtue() },
    tracking: 'ftue_quotes',
    target: () => DailyChallengeLandingScreen.collectionButtonKey,
    lit: 'box',
    arrow: 'above',
    card: {
      text: 'The quote has been added to your |Collection|. Tap here to check it out!',
      place: 'above',
      isAside: true,
    },
    shown: () => DailyChallengeController.markDCFirstCollectionFtueDone(),
  },
  /** Its screen draws what stays light above it. */
  DC_LANDING_FORCED: {
    due: {
      '/DailyPuzzleLandingScreen': () =>
        DailyChallengeController.shouldForceRedirectToDCLandingOnGameBack() &&
        !DCStreakLogic.shouldShowAnyStreakOrShieldOverlay(),
    },
    tracking: 'dc_redirect_3',
    shown: () => DailyChallengeController.setDCRedirectPromptShownForTheDay(),
  },
  PROFILE: {
    due: { '/LandingPageRevamp': () => ProfileFtueLogic.shouldShowProfileFtue() },
    tracking: 'ftue_profile',
    target: () => LandingPageRevamp.profileBlockKey,
    lit: () => profileBorder,
    hand: () => LandingPageRevamp.llpProfileEditButtonKey,
    card: {
      text: 'Customize your profile! Change \nyour name to stand out.',
      place: 'below',
      width: WIDE,
      mayClose: true,
    },
    shown: () => ProfileFtueLogic.setDataOnFtueShown(),
  },
  LEADERBOARD: {
    due: { '/OutroScreen': () => WisdomTournament.shouldShowLBFtueOnOutro() },
    tracking: 'lb_ftue',
    target: () => OutroScreen.lbIcon,
    lit: 'largeBox',
    arrow: 'beside',
    card: { text: 'Tap here to check your position and |rewards!|', place: 'middle' },
    shown: () => WisdomTournament.markOutroFtueSeen(),
  },
  STAMP_COLLECTION: {
    due: { '/OutroScreen': () => StampCollectionController.shouldShowStampCollectionFtue() },
    isNeeded: true,
    tracking: 'ftue_stamps',
    target: () => OutroScreen.stampGiftKey,
    lit: 'box',
    arrow: 'below',
    card: { text: 'Tap on the stamp to uncover a fascinating fact!', place: 'below' },
  },
} satisfies Record<string, Step>;

export type StepName = keyof typeof table;

/** Where several are due on a screen, the first one comes. */
export const steps: Readonly<Record<StepName, Step>> = table;

/** A word of the first puzzle's guide. */
function guide(stepsDone: number): Step {
  return {
    due: { '/GameScreen': () => isGuideAt(stepsDone) && FirstPuzzle.getGuidedWord() !== undefined },
    isNeeded: true,
    tracking: `step_${stepsDone + 1}`,
    done: () => FirstPuzzle.endStep(),
  };
}

function isGuideAt(stepsDone: number): boolean {
  return PuzzleSteps.showFirstPuzzleFtue() && GameController.puzzleData.currentPuzzleFtue === stepsDone;
}

function hiddenWordKey(): ViewKey | undefined {
  const board = GameScreen.gameScreenState.peek()?.board.peek();
  const [word] = GameController.hiddenWordsList.peek();
  return board?.answerBlockWordKeyList[board.puzzle.answers.indexOf(word)];
}
