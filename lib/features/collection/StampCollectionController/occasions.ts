import * as ExperimentManager from '../../../core/experiments/ExperimentManager.ts';
import * as QVRuntime from '../../../core/experiments/QVRuntime.ts';
import * as Util from '../../../core/Util/index.ts';
import * as FtueV3Logic from '../../../game/FtueV3Logic.ts';
import * as GameController from '../../../game/GameController/index.ts';
import * as LLPController from '../../../game/LLPController/index.ts';
import * as DailyChallengeController from '../../dailyChallenge/DailyChallengeController/index.ts';
import { getCountryCodesForStamps, getSetNames } from './album.ts';
import { state } from './completed.ts';

/* When stamps come up after a puzzle. The number of levels there is that of the country before it was solved. */

/** The last levels of a country, in percent, after which the player is told what its end brings. */
let percentageOfCountriesToAutoSurfaceRewardInfo = 20;

export function updateRuntimes(): void {
  const [percentage] = QVRuntime.getFields('sto');
  if (percentage !== undefined) percentageOfCountriesToAutoSurfaceRewardInfo = Util.safeInt(percentage);
}

function getVariant(): number {
  return DailyChallengeController.isValidExperiment() ? ExperimentManager.getChosenVariant('stamp_collection') : 0;
}

export function isValidExperiment(): boolean {
  return getVariant() > 0;
}

/** At the end of an early country, the player is shown that its stamp can be opened. */
export function shouldShowStampCollectionFtue(): boolean {
  if (state.isStampOverlaySeenOnce || getVariant() !== 1) return false;
  const country = FtueV3Logic.isInFtueV3Variant() ? FtueV3Logic.stampFactFtueCountryNumber : 3;
  return LLPController.getCurrentLevelCountry() === country + 1 && GameController.isLastOfCountry();
}

export function isEligibilityMetForRewardInfoAutoSurface(): boolean {
  if (!isValidExperiment() || LLPController.getCurrentLevelCountry() < 3) return false;
  const levels = GameController.levelInCurrentCountry.peek();
  const solved = GameController.levelsCompletedInCurrentCountry.peek();
  return solved === 0 || solved + 1 > (1 - percentageOfCountriesToAutoSurfaceRewardInfo / 100) * levels;
}

/** The first set that a player completes is shown in the album at once. */
export function isFirstSetCompleteRedirection(countryCode: string): boolean {
  const [first = ''] = getSetNames();
  return !FtueV3Logic.isInFtueV3Variant() && getCountryCodesForStamps(first).at(-1) === countryCode;
}
