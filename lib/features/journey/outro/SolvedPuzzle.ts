import { signal } from '@preact/signals';
import * as GameController from '../../../game/GameController/index.ts';
import * as GameUIController from '../../../game/GameUIController.ts';
import * as OutroScreen from './OutroScreen.ts';
import * as outroTexts from './outroTexts.ts';

/**
 * A solved puzzle as its outro tells of it: country, level and colours as they were, whatever the game already counts.
 * It stays the same when the player leaves the outro for another screen and comes back.
 */
export class SolvedPuzzle {
  readonly level = GameController.currentLevelToShow.peek();
  readonly levels = GameController.levelInCurrentCountry.peek();
  /** Without this one. */
  readonly levelsBefore = GameController.levelsCompletedInCurrentCountry.peek();
  readonly isLastOfCountry = GameController.isLastOfCountry();
  readonly countryName = GameController.currentCountryName.peek();
  readonly flag = GameController.flagImage.peek();
  readonly bannerColors = GameUIController.getBannerColorGradients();
  readonly praise = this.isLastOfCountry ? 'Country Complete!' : outroTexts.getOutroGratificationText();
  /** In coins, for the whole country. */
  readonly reward = GameController.countryCompleteReward.peek();
  readonly wisdomBefore = GameController.puzzleData.wisdomScore;
  /** A reward for a video is still to be had. */
  readonly isVideoOffered;

  constructor(isVideoOffered: boolean) {
    this.isVideoOffered = signal(isVideoOffered);
  }

  /** What the way on says. It alone changes: another device may have played on. */
  get callToAction(): string {
    OutroScreen.changes.value;
    return this.isLastOfCountry ? 'Collect' : outroTexts.getCTACopyForOutro();
  }
}

let latest: SolvedPuzzle | undefined;

/** The puzzle that was just solved, also for an outro that the player comes back to. The first one pays. */
export function recall(isVideoOffered: boolean): SolvedPuzzle {
  if (latest?.level !== GameController.currentLevelToShow.peek()) latest = new SolvedPuzzle(isVideoOffered);
  GameController.payRewards(latest.level);
  return latest;
}

/** The player goes on. */
export function forget(): void {
  latest = undefined;
}
