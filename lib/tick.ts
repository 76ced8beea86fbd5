import * as QVDownloadManager from './core/downloads/QVDownloadManager.ts';
import * as ExperimentManager from './core/experiments/ExperimentManager.ts';
import * as GameEconomy from './core/GameEconomy/index.ts';
import * as GameSyncReqResp from './core/GameSync/GameSyncReqResp.ts';
import * as GameSync from './core/GameSync/index.ts';
import * as User from './core/identity/User/index.ts';
import * as Log from './core/Log.ts';
import * as steps from './core/steps.ts';
import * as Track from './core/tracking/Track/index.ts';
import * as Util from './core/Util/index.ts';
import { checkDay } from './days.ts';
import * as GameAds from './features/adverts/GameAds/index.ts';
import { isInView } from './features/attention.ts';
import * as Clubs from './features/clubs/Clubs.ts';
import * as SeasonFrames from './features/collection/SeasonFrames.ts';
import * as DailyChallengeController from './features/dailyChallenge/DailyChallengeController/index.ts';
import * as Help from './features/help/Help.ts';
import * as WisdomTournament from './features/leaderboard/WisdomTournament.ts';
import * as LetterHunt from './features/miniGames/letterHunt/LetterHunt.ts';
import * as GameScreen from './features/puzzle/gameScreen/GameScreen.ts';
import * as RiverRace from './features/riverRace/RiverRace.ts';
import * as DealsLogic from './features/store/DealsLogic/index.ts';
import * as ButtonNudgeLogic from './features/tutorials/ButtonNudgeLogic.ts';
import * as FtueV2Logic from './features/tutorials/FtueV2Logic.ts';
import * as UXNudgesController from './features/tutorials/UXNudgesController/index.ts';
import * as GameController from './game/GameController/index.ts';
import * as GameUtil from './game/GameUtil/index.ts';

/** What the game does each second while the player is in it. */
export function timer(tick: number): void {
  if (tick === 10 && GameUtil.isFirstLaunch) GameUtil.trackInstallEvent(1);
  if (tick % 10 === 0) steps.run(attemptSyncs, GameAds.checkAndRetryShowBannerAd);
  if (tick % 30 === 0) steps.run(Help.checkAndtriggerStatusUpdateForDataPrivacyRequests);
  steps.run(
    GameEconomy.checkAndResetSpecialHintTimer,
    GameEconomy.checkAndResetBoostHintTimer,
    UXNudgesController.handleTimerTick,
    FtueV2Logic.handleTimerTick,
    updatePuzzleTime,
    DailyChallengeController.updatePuzzleTime,
    ButtonNudgeLogic.updateW2eTimer,
    SeasonFrames.handleTimerTick,
    DealsLogic.handleTimerTick,
    () => Clubs.checkAndExpireGiftRequests(Util.getCurrentTimestamp()),
    LetterHunt.handleTick,
    checkDay,
  );
  if (tick % 60 === 0) steps.run(QVDownloadManager.checkAndDownloadFiles, Track.saveData);
  steps.run(GameAds.checkAndRefreshState);
}

function updatePuzzleTime(): void {
  if (isInView('/GameScreen') && !GameScreen.isOutroShown()) GameController.puzzleData.puzzleTime++;
}

async function attemptSyncs(): Promise<void> {
  // A network that has come back is made use of at once.
  const isOnline = Util.isOnline() || (await Util.checkOnlineFlutter());
  if (!isOnline || !User.isUserDataValid() || !GameController.initDone.peek()) {
    Log.d('eventsdb: not attempting syncs');
    return;
  }
  const syncs = [
    () => GameSync.syncToServer(GameController.isPendingForceSync.peek()),
    GameSyncReqResp.syncToServer,
    WisdomTournament.syncToServer,
    RiverRace.syncToServer,
    () => ExperimentManager.syncGameExperiments(false),
  ];
  // Without an account there is nobody whose game could be synced.
  steps.runApart(() => User.syncToServer(false, 0), ...(User.getSyncId() ? syncs : []), Track.syncToServer);
}
