import type { HintKind } from '../../../core/GameEconomy/index.ts';
import * as GameController from '../../../game/GameController/index.ts';
import * as GameUIController from '../../../game/GameUIController.ts';
import type { Booster } from '../../../game/model/Rewards.ts';
import * as DailyChallengeController from '../../dailyChallenge/DailyChallengeController/index.ts';
import * as PuzzleSteps from '../../tutorials/PuzzleSteps.ts';

/** One of the three hints, as the player, the wallet and the tracking know it. */
export interface Hint {
  kind: HintKind;
  name: 'normal_hint' | 'wind_hint' | 'burst_hint';
  sound: string;
  /** Told when the puzzle has nothing left for it. */
  usedUp: string;
  /** As which visit the store opens when coins are missing. */
  storeSource: 'ooc_normal_hint' | 'ooc_burst_hint';
  /** What makes it stronger for a while. */
  booster?: Booster;
  getCost(): number;
  isEnabled(): boolean;
  /** The player's first one costs nothing, as its button says. */
  isFirst(): boolean;
  markTried(): void;
}

const isDaily = () => GameUIController.isDailyChallengeScreen();

/** Shows how an answer begins, or its next letter. */
export const normal: Hint = {
  kind: 'normal',
  name: 'normal_hint',
  sound: 'normal_hint.mp3',
  usedUp: 'All the words are revealed!',
  storeSource: 'ooc_normal_hint',
  booster: 'boostedNormalHint',
  getCost: () => GameController.normalHintCost.value,
  isEnabled: () =>
    isDaily() ? DailyChallengeController.normalHintButtonEnabled() : GameController.normalHintButtonEnabled(),
  isFirst: () => PuzzleSteps.showNormalHintFtue(),
  markTried: () => PuzzleSteps.markNormalHintFtuePlayed(),
};

/** Blows letters away that belong to no answer. */
export const wind: Hint = {
  kind: 'wind',
  name: 'wind_hint',
  sound: 'wind_hint.mp3',
  usedUp: 'All the extra letters are blown away!',
  storeSource: 'ooc_normal_hint',
  booster: 'autoWindHint',
  getCost: () => GameController.windHintCost.value,
  isEnabled: () =>
    isDaily() ? DailyChallengeController.windHintButtonEnabled() : GameController.windHintButtonEnabled(),
  // No tutorial gives it away.
  isFirst: () => false,
  markTried: () => PuzzleSteps.markWindHintFtuePlayed(),
};

/** Does for several answers at once what the normal hint does for one. */
export const burst: Hint = {
  kind: 'burst',
  name: 'burst_hint',
  sound: 'lightning_hint.mp3',
  usedUp: 'All the words are revealed!',
  storeSource: 'ooc_burst_hint',
  getCost: () => GameController.burstHintCost.value,
  isEnabled: () =>
    isDaily() ? DailyChallengeController.burstHintButtonEnabled() : GameController.burstHintButtonEnabled(),
  isFirst: () => PuzzleSteps.showBurstHintFtue(),
  markTried: () => PuzzleSteps.markBurstHintFtuePlayed(),
};
