import type { Signal } from '@preact/signals';
import * as ExperimentManager from '../../core/experiments/ExperimentManager.ts';
import * as QVRuntime from '../../core/experiments/QVRuntime.ts';
import * as steps from '../../core/steps.ts';
import * as GameAds from '../../features/adverts/GameAds.ts';
import * as W2eOutro from '../../features/adverts/W2eOutro.ts';
import * as StampCollectionController from '../../features/collection/StampCollectionController.ts';
import * as WisdomTournament from '../../features/leaderboard/WisdomTournament.ts';
import * as HiddenWordsController from '../../features/puzzle/HiddenWordsController.ts';
import * as PuzzleGratificationLogic from '../../features/puzzle/PuzzleGratificationLogic.ts';
import * as VexoFeatures from '../../features/quests/VexoFeatures.ts';
import * as WelcomeRewardLogic from '../../features/rewards/WelcomeRewardLogic.ts';
import * as RiverRace from '../../features/riverRace/RiverRace.ts';
import * as RateUsController from '../../features/settings/rateUs/RateUsController.ts';
import * as NoAdsController from '../../features/store/NoAdsController.ts';
import * as StoreLogic from '../../features/store/StoreLogic.ts';
import * as FtueV3Logic from '../../features/tutorials/FtueV3Logic.ts';
import * as ProfileFtueLogic from '../../features/tutorials/ProfileFtueLogic.ts';
import * as state from './state.ts';

/** Applies what the servers have set, here and in every feature. */
export function updateRuntimes(): void {
  steps.run(
    updateExpRelatedRuntimes,
    // This one may set the prices again, and then has the last word.
    W2eOutro.w2eOutroRuntime,
    GameAds.updateRuntimes,
    RateUsController.updateRuntimes,
    NoAdsController.updateRuntimes,
    WisdomTournament.updateRuntimes,
    StampCollectionController.updateRuntimes,
    RiverRace.updateRuntimes,
    HiddenWordsController.updateRuntimes,
    WelcomeRewardLogic.updateRuntimes,
    ProfileFtueLogic.updateRuntime,
    FtueV3Logic.updateRuntimes,
    StoreLogic.updateRuntimes,
    () => take('pgc', state.totalGratificationPerPuzzle, state.pgMinPuzzle),
    PuzzleGratificationLogic.updateRuntime,
  );
}

/** The player has come into other experiments. */
export function updateUserExpAlloc(): void {
  steps.run(
    updateExpRelatedRuntimes,
    W2eOutro.w2eOutroRuntime,
    GameAds.updateRuntimes,
    WisdomTournament.handleExperimentReallocation,
    RiverRace.handleExperimentReallocation,
    HiddenWordsController.updateRuntimes,
    VexoFeatures.updateExperiments,
  );
}

function updateExpRelatedRuntimes(): void {
  const isVariant = ExperimentManager.getChosenVariant('economy') === 1;
  updateMeter(isVariant ? 'bw_var' : 'bw');
  take(
    isVariant ? 'eco_var' : 'eco_con',
    state.countryCompleteReward,
    state.normalHintCost,
    state.windHintCost,
    state.burstHintCost,
    state.fbConnectReward,
  );
}

/** "10-20:5-5" fills the meter with 10 letters, then with 20, for 5 coins each. */
function updateMeter(name: string): void {
  const lists = QVRuntime.getFields(name).map((list) => list.split('-').map(toInt));
  const [thresholds = [], rewards = []] = lists;
  if (lists.length !== 2 || thresholds.length !== rewards.length) return;
  if (!thresholds.every(Boolean) || rewards.includes(undefined)) return;
  state.bwThreshold.value = thresholds as number[];
  state.bwThresholdReward.value = rewards as number[];
}

/** Gives each field of a runtime value to the next setting. What is missing or no whole number changes nothing. */
function take(name: string, ...settings: Signal<number>[]): void {
  const fields = QVRuntime.getFields(name);
  settings.forEach((setting, i) => {
    setting.value = toInt(fields[i]) ?? setting.peek();
  });
}

function toInt(text = ''): number | undefined {
  return /^\d+$/.test(text) ? Number(text) : undefined;
}
