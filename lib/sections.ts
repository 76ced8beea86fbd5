import * as GameEconomy from './core/GameEconomy/index.ts';
import * as GameSync from './core/GameSync/index.ts';
import * as QVUpdateInfra from './core/QVUpdateInfra.ts';
import * as QVEventStatus from './core/schedule/QVEventStatus.ts';
import * as GameAds from './features/adverts/GameAds/index.ts';
import * as W2eOutro from './features/adverts/W2eOutro.ts';
import * as SeasonFrames from './features/collection/SeasonFrames.ts';
import * as StampCollectionController from './features/collection/StampCollectionController/index.ts';
import * as DailyChallengeController from './features/dailyChallenge/DailyChallengeController/index.ts';
import * as DCStreakLogic from './features/dailyChallenge/DCStreakLogic/index.ts';
import * as DebugHelpers from './features/developerTools/DebugHelpers.ts';
import * as WisdomTournament from './features/leaderboard/WisdomTournament.ts';
import * as PuzzleGratificationLogic from './features/puzzle/PuzzleGratificationLogic.ts';
import * as VexoFeatures from './features/quests/VexoFeatures.ts';
import * as DailyRewardsController from './features/rewards/DailyRewardsController/index.ts';
import * as WelcomeRewardLogic from './features/rewards/WelcomeRewardLogic.ts';
import * as RiverRace from './features/riverRace/RiverRace.ts';
import * as RateUsController from './features/settings/rateUs/RateUsController.ts';
import * as DealsLogic from './features/store/DealsLogic/index.ts';
import * as NoAdsController from './features/store/NoAdsController.ts';
import * as StoreLogic from './features/store/StoreLogic.ts';
import * as ProfileFtueLogic from './features/tutorials/ProfileFtueLogic.ts';
import * as UXNudgesController from './features/tutorials/UXNudgesController/index.ts';
import type { Sections } from './game/above.ts';
import * as HiddenWordsController from './game/HiddenWordsController.ts';

/**
 * What each feature keeps in the saved game. In this order they are asked for it and get it back: the later ones look at
 * what the earlier ones have. A module that is handed on whole would bring players a list of all its names.
 */
export const getSections = (): Sections => ({
  gameSync: { saveData: GameSync.saveData, loadData: GameSync.loadData },
  gameEconomy: { saveData: GameEconomy.saveData, loadData: GameEconomy.loadData },
  dailyRewards: { saveData: DailyRewardsController.saveData, loadData: DailyRewardsController.loadData },
  uxNudges: { saveData: UXNudgesController.saveData, loadData: UXNudgesController.loadData },
  vexoData: { saveData: VexoFeatures.saveData, loadData: VexoFeatures.loadData },
  dailyChallenge: { saveData: DailyChallengeController.saveData, loadData: DailyChallengeController.loadData },
  adsData: { saveData: GameAds.saveData, loadData: GameAds.loadData },
  rateUsData: { saveData: RateUsController.saveData, loadData: RateUsController.loadData },
  stampCollectionData: { saveData: StampCollectionController.saveData, loadData: StampCollectionController.loadData },
  updateInfraData: { saveData: QVUpdateInfra.saveData, loadData: QVUpdateInfra.loadData },
  noAds: { saveData: NoAdsController.saveData, loadData: NoAdsController.loadData },
  eventStatus: { saveData: QVEventStatus.saveData, loadData: QVEventStatus.loadData },
  leaderboardData: { saveData: WisdomTournament.saveData, loadData: WisdomTournament.loadDataAndInit },
  hiddenWordsData: { saveData: HiddenWordsController.saveData, loadData: HiddenWordsController.loadData },
  riverRaceData: { saveData: RiverRace.saveData, loadData: RiverRace.loadDataAndInit },
  seasonsData: SeasonFrames.seasons,
  framesData: SeasonFrames.frames,
  w2e: { saveData: W2eOutro.saveData, loadData: W2eOutro.loadData },
  gf: { saveData: PuzzleGratificationLogic.saveData, loadData: PuzzleGratificationLogic.loadData },
  dcStreakData: { saveData: DCStreakLogic.saveData, loadData: DCStreakLogic.loadData },
  wrd: { saveData: WelcomeRewardLogic.saveData, loadData: WelcomeRewardLogic.loadData },
  pfd: { saveData: ProfileFtueLogic.saveData, loadData: ProfileFtueLogic.loadData },
  dealsData: { saveData: DealsLogic.saveData, loadData: DealsLogic.loadData },
  storeLogicData: { saveData: StoreLogic.saveData, loadData: StoreLogic.loadData },
  debugData: { saveData: DebugHelpers.saveData, loadData: DebugHelpers.loadData },
});
