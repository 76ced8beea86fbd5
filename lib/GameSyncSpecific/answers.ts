import { isMap, parseJson } from '../../platform/record.ts';
import * as ExperimentManager from '../core/experiments/ExperimentManager.ts';
import * as GameEconomy from '../core/GameEconomy/index.ts';
import * as steps from '../core/steps.ts';
import * as SeasonFrames from '../features/collection/SeasonFrames.ts';
import * as StampCollectionController from '../features/collection/StampCollectionController/index.ts';
import * as DailyChallengeController from '../features/dailyChallenge/DailyChallengeController/index.ts';
import * as DCStreakLogic from '../features/dailyChallenge/DCStreakLogic/index.ts';
import * as WisdomTournament from '../features/leaderboard/WisdomTournament.ts';
import * as ProgressRestore from '../features/puzzle/gameScreen/ProgressRestore.ts';
import * as VexoFeatures from '../features/quests/VexoFeatures.ts';
import * as DailyRewardsController from '../features/rewards/DailyRewardsController/index.ts';
import * as NoAdsController from '../features/store/NoAdsController.ts';
import * as GameController from '../game/GameController/index.ts';
import * as HiddenWordsController from '../game/HiddenWordsController.ts';
import { setBonusWordLevelData } from '../game/puzzleProgress.ts';
import * as SoundController from '../game/SoundController.ts';
import * as TrackUtil from '../game/TrackUtil/index.ts';
import { refreshAllScreens } from '../refreshAllScreens.ts';
import { ServerGame } from './ServerGame.ts';

/** Takes in the answer to a sync, and with it, when the servers want it so, the progress that they have. */
export function handleGameSyncResponse(isTakeOver: boolean, data: Record<string, string>): void {
  const answer = parseJson(data.g);
  const game = ServerGame.read(isMap(answer) ? answer : {});
  // Whatever else it says: the coins and hints that were sent have arrived.
  updateWallet(game);
  GameController.isPendingForceSync.value = false;
  steps.run(
    () => takeFacts(game),
    () => (isTakeOver ? takeProgress(game) : takeDays(game)),
    () => beginQuests(!isTakeOver),
  );
}

/** Takes in what has become of coins and hints that were sent earlier. Throws when the answer doesn't tell. */
export function handleSyncReqResponse(answer: unknown): void {
  const game = ServerGame.read(answer);
  if (game.cash === undefined) throw new TypeError('no balance');
  // −1 says that they have never arrived.
  if (game.cash !== -1) updateWallet(game);
}

function updateWallet({ cash = -1, normalHints = -1, windHints = -1, burstHints = -1 }: ServerGame): void {
  GameEconomy.updateWallet(cash, [normalHints, windHints, burstHints]);
}

function takeFacts(game: ServerGame): void {
  const { puzzleData } = GameController;
  puzzleData.createdTime = game.createdTime ?? puzzleData.createdTime;
  if (game.collectedFbConnectCash) GameEconomy.collectedFbConnectCash.value = true;
  if (game.isNoAdsPackageBuyer) NoAdsController.isNoAdsPackageBuyer.value = true;
  if (game.isPayer) puzzleData.isPayer = true;
  const { lastUserExpUpdateAt = 0 } = game;
  if (lastUserExpUpdateAt > ExperimentManager.lastUserExpUpdateAt) {
    ExperimentManager.serverUserExpTSToUpdate.value = lastUserExpUpdateAt;
    ExperimentManager.fetchUserExp();
  }
}

/** Goes on from the servers' progress. That in the puzzle itself waits until none is being played. */
function takeProgress(game: ServerGame): void {
  const { puzzleData } = GameController;
  takeRecord(game);
  steps.run(
    () => game.bonusWords && setBonusWordLevelData(game.bonusWords),
    puzzleData.playMusic ? SoundController.resumeBgMusic : SoundController.muteBgMusic,
    () => takeDays(game, { mayBeUnlocked: true }),
    () => StampCollectionController.fbLogin(game.stamps ?? ''),
    HiddenWordsController.fbLogin,
    () => takeProfile(game),
    () => takePuzzle(game),
    () => takeRewards(game),
    WisdomTournament.checkAndStartWisdomTournament,
    () => TrackUtil.sendDialogTracking('progress_restore'),
    refreshAllScreens,
  );
  // They don't know of the purchase yet.
  if (game.isNoAdsPackageBuyer === false && NoAdsController.isNoAdsPackageBuyer.peek()) {
    GameController.isPendingForceSync.value = true;
  }
}

function takeRecord(game: ServerGame): void {
  const { puzzleData } = GameController;
  const { currentPuzzle = puzzleData.currentPuzzle } = game;
  if (currentPuzzle !== puzzleData.currentPuzzle) {
    // The other puzzle's come next, if there are any.
    puzzleData.bonusWordsFound = [];
    puzzleData.bonusWordsFoundLevel = [];
  }
  puzzleData.currentPuzzle = currentPuzzle;
  puzzleData.wisdomScore = Math.max(puzzleData.wisdomScore, game.wisdomScore ?? 0);
  puzzleData.currentBwThreshold = game.currentBwThreshold ?? puzzleData.currentBwThreshold;
  puzzleData.bwCurrentProgress = game.bwCurrentProgress ?? puzzleData.bwCurrentProgress;
  puzzleData.playSound = game.playSound ?? puzzleData.playSound;
  puzzleData.playMusic = game.playMusic ?? puzzleData.playMusic;
  GameController.resetLineColorsNotSelected();
}

function takeProfile({ username, profilePicture }: ServerGame): void {
  if (username) GameController.setUserName(username);
  if (profilePicture) GameController.setProfilePictureName(profilePicture);
}

function takePuzzle({ mainPuzzleProgress }: ServerGame): void {
  if (!mainPuzzleProgress) return;
  GameController.setMPPData(mainPuzzleProgress);
  ProgressRestore.setRestoreProgress();
}

function takeRewards(game: ServerGame): void {
  const {
    nextDailyBonusClaimTimestamp: claimTime,
    nextDailyBonusRewardDay: day,
    completedSeasonFrames,
    currentSeason,
  } = game;
  if (claimTime !== undefined && day !== undefined) DailyRewardsController.handleGameSyncResponse(claimTime, day);
  if (completedSeasonFrames !== undefined && currentSeason !== undefined) {
    SeasonFrames.restore(completedSeasonFrames, currentSeason);
  }
}

/** Challenges that were solved on another device. */
function takeDays({ quotes, streak }: ServerGame, { mayBeUnlocked = false } = {}): void {
  if (quotes !== undefined || mayBeUnlocked) DailyChallengeController.handleGameSyncResponse(quotes ?? '');
  if (streak !== undefined) DCStreakLogic.parseStreakData(streak);
}

/** After a login has switched the account. */
function beginQuests(isProgressKept: boolean): void {
  if (VexoFeatures.record.shouldCallResetInGameQuestData) VexoFeatures.resetInGameQuestsData(isProgressKept);
}
