import type { Section } from '../../../platform/record.ts';
import * as GameEconomy from '../../coreQV/supplemental/gamemodel/GameEconomy/index.ts';
import * as GameSync from '../../coreQV/supplemental/gamemodel/GameSync/index.ts';
import * as QVEventStatus from '../../coreQV/supplemental/QVEventStatus.ts';
import * as QVUpdateInfra from '../../coreQV/supplemental/standalone/QVUpdateInfra.ts';
import * as WisdomTournament from '../../events/leaderboard/controller/WisdomTournament.ts';
import * as RiverRace from '../../events/riverRace/controller/RiverRace.ts';
import * as GameAds from '../../gamespecific/GameAds.ts';
import type { PuzzleData } from '../../model/PuzzleData.ts';
import * as VexoFeatures from '../../VexoFeatures.ts';
import * as DailyChallengeController from '../DailyChallengeController.ts';
import * as DailyRewardsController from '../DailyRewardsController.ts';
import * as DCStreakLogic from '../DCStreakLogic.ts';
import * as DealsLogic from '../DealsLogic.ts';
import * as DebugHelpers from '../DebugHelpers.ts';
import * as FramesLogic from '../FramesLogic.ts';
import * as HiddenWordsController from '../HiddenWordsController.ts';
import * as NoAdsController from '../NoAdsController.ts';
import * as ProfileFtueLogic from '../ProfileFtueLogic.ts';
import * as PuzzleGratificationLogic from '../PuzzleGratificationLogic.ts';
import * as RateUsController from '../RateUsController.ts';
import * as SeasonsLogic from '../SeasonsLogic.ts';
import * as StampCollectionController from '../StampCollectionController.ts';
import * as StoreLogic from '../StoreLogic.ts';
import * as UXNudgesController from '../UXNudgesController.ts';
import * as W2eOutro from '../W2eOutro.ts';
import * as WelcomeRewardLogic from '../WelcomeRewardLogic.ts';

interface Feature {
  saveData(): Section;
  loadData(section: Section): void;
}

/** The fields of the saved game that belong to one feature each. */
export type SectionName = {
  [Name in keyof PuzzleData]: Section extends PuzzleData[Name] ? Name : never;
}[keyof PuzzleData];

/** In this order they get their sections back: the later ones look at what the earlier ones have. */
export const getFeatures = (): Record<SectionName, Feature> => ({
  gameSync: GameSync,
  gameEconomy: GameEconomy,
  dailyRewards: DailyRewardsController,
  uxNudges: UXNudgesController,
  vexoData: VexoFeatures,
  dailyChallenge: DailyChallengeController,
  adsData: GameAds,
  rateUsData: RateUsController,
  stampCollectionData: StampCollectionController,
  updateInfraData: QVUpdateInfra,
  noAds: NoAdsController,
  eventStatus: QVEventStatus,
  leaderboardData: { saveData: WisdomTournament.saveData, loadData: WisdomTournament.loadDataAndInit },
  hiddenWordsData: HiddenWordsController,
  riverRaceData: { saveData: RiverRace.saveData, loadData: RiverRace.loadDataAndInit },
  seasonsData: SeasonsLogic,
  framesData: FramesLogic,
  w2e: W2eOutro,
  gf: PuzzleGratificationLogic,
  dcStreakData: DCStreakLogic,
  wrd: WelcomeRewardLogic,
  pfd: ProfileFtueLogic,
  dealsData: DealsLogic,
  storeLogicData: StoreLogic,
  debugData: DebugHelpers,
});

/** In this order they are asked for them: what one does then still shows in the sections of those after it. */
export const saveOrder: readonly SectionName[] = [
  'gameSync',
  'gameEconomy',
  'dailyRewards',
  'uxNudges',
  'vexoData',
  'dailyChallenge',
  'adsData',
  'rateUsData',
  'stampCollectionData',
  'updateInfraData',
  'noAds',
  'eventStatus',
  'leaderboardData',
  'hiddenWordsData',
  'riverRaceData',
  'w2e',
  'gf',
  'seasonsData',
  'framesData',
  'debugData',
  'dcStreakData',
  'wrd',
  'pfd',
  'dealsData',
  'storeLogicData',
];
