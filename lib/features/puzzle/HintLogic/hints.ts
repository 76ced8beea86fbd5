import * as GameController from '../../../game/GameController/index.ts';
import * as GameUIController from '../../../game/GameUIController.ts';

/** One of the three hints, as the player, the wallet and the tracking know it. */
export interface Hint {
  name: 'normal_hint' | 'wind_hint' | 'burst_hint';
  sound: string;
  /** Told when the puzzle has nothing left for it. */
  usedUp: string;
  /** As which visit the store opens when coins are missing. */
  storeSource: 'ooc_normal_hint' | 'ooc_burst_hint';
  /** Its numbers among the rewards: the hint, its discount, and what makes it stronger for a while. */
  reward: 1 | 2 | 3;
  discount: 4 | 5 | 6;
  booster?: 7 | 8;
  getCost(): number;
  isEnabled(): boolean;
  /** The player's first one costs nothing, as its button says. */
  isFirst(): boolean;
  markTried(): void;
}

/** Shows how an answer begins, or its next letter. */
export const normal: Hint = {
  name: 'normal_hint',
  sound: 'normal_hint.mp3',
  usedUp: 'All the words are revealed!',
  storeSource: 'ooc_normal_hint',
  reward: 1,
  discount: 4,
  booster: 7,
  getCost: () => GameController.normalHintCost.value,
  isEnabled: () => GameUIController.normalHintButtonEnabled(),
  isFirst: () => GameController.showNormalHintFtue(),
  markTried: () => GameController.markNormalHintFtuePlayed(),
};

/** Blows letters away that belong to no answer. */
export const wind: Hint = {
  name: 'wind_hint',
  sound: 'wind_hint.mp3',
  usedUp: 'All the extra letters are blown away!',
  storeSource: 'ooc_normal_hint',
  reward: 2,
  discount: 5,
  booster: 8,
  getCost: () => GameController.windHintCost.value,
  isEnabled: () => GameUIController.windHintButtonEnabled(),
  isFirst: () => GameController.showWindHintFtue(),
  markTried: () => GameController.markWindHintFtuePlayed(),
};

/** Does for several answers at once what the normal hint does for one. */
export const burst: Hint = {
  name: 'burst_hint',
  sound: 'lightning_hint.mp3',
  usedUp: 'All the words are revealed!',
  storeSource: 'ooc_burst_hint',
  reward: 3,
  discount: 6,
  getCost: () => GameController.burstHintCost.value,
  isEnabled: () => GameUIController.burstHintButtonEnabled(),
  isFirst: () => GameController.showBurstHintFtue(),
  markTried: () => GameController.markBurstHintFtuePlayed(),
};
