import type { Section } from '../platform/record.ts';
import type { SyncConfig } from './core/GameSync/index.ts';
import * as User from './core/identity/User/index.ts';
import * as Settings from './core/Settings.ts';
import * as DailyChallengeController from './features/dailyChallenge/DailyChallengeController/index.ts';
import * as DailyRewardsController from './features/rewards/DailyRewardsController/index.ts';
import * as NoAdsController from './features/store/NoAdsController.ts';
import * as GameSyncSpecific from './GameSyncSpecific/index.ts';
import * as GameController from './game/GameController/index.ts';

/** How the game's state is compared with the servers'. */
export function getGameSyncConfig(): SyncConfig {
  return {
    workerURL: `${Settings.get().restUrl}/game/rest`,
    syncInterval: 60,
    isGuestUser: () => GameController.isGuestUser() && !User.isLoggedInWithApple(),
    completeGameData: getCompleteGameData,
    requiredGameData: getRequiredGameData,
    handleGameSyncResponse: GameSyncSpecific.handleGameSyncResponse,
    handleSyncReqResponse: GameSyncSpecific.handleSyncReqResponse,
    saveDataCall: GameController.saveData,
  };
}

/** What the servers keep of a player. */
function getCompleteGameData(data: Section): Section {
  const { puzzleData } = GameController;
  return {
    ...data,
    pc: puzzleData.currentPuzzle,
    ip: puzzleData.isPayer,
    mpp: GameSyncSpecific.getMPPData(),
    bw: GameSyncSpecific.getBonusWordLevelData(),
    bbl: puzzleData.currentBwThreshold,
    blc: puzzleData.bwCurrentProgress,
    ws: puzzleData.wisdomScore,
    so: puzzleData.playSound,
    mu: puzzleData.playMusic,
    un: GameController.getUserName(),
    pic: GameController.getProfilePictureName(),
    ...DailyRewardsController.getDailyRewardObjToSync(),
    ...DailyChallengeController.getDailyChallengeObjToSync(),
    ...NoAdsController.getNoAdsObjToSync(),
  };
}

/** What goes along even when only a little has changed. */
function getRequiredGameData(data: Section): Section {
  const { createdTime, currentPuzzle } = GameController.puzzleData;
  return { ...data, cs: createdTime, pc: currentPuzzle, dcd: DailyChallengeController.getDayToSync() };
}
