import * as ButtonNudgeLogic from '../controller/ButtonNudgeLogic.ts';
import * as DailyChallengeController from '../controller/DailyChallengeController.ts';
import * as DealsLogic from '../controller/DealsLogic.ts';
import * as FramesLogic from '../controller/FramesLogic.ts';
import * as FtueV2Logic from '../controller/FtueV2Logic.ts';
import * as GameController from '../controller/GameController/index.ts';
import * as SeasonsLogic from '../controller/SeasonsLogic.ts';
import * as UXNudgesController from '../controller/UXNudgesController.ts';
import * as MyDataApp from '../coreQV/myData/MyDataApp.ts';
import * as ExperimentManager from '../coreQV/supplemental/ExperimentManager.ts';
import * as GameEconomy from '../coreQV/supplemental/gamemodel/GameEconomy/index.ts';
import * as GameSyncReqResp from '../coreQV/supplemental/gamemodel/GameSync/GameSyncReqResp.ts';
import * as GameSync from '../coreQV/supplemental/gamemodel/GameSync/index.ts';
import * as Log from '../coreQV/supplemental/Log.ts';
import * as QVDownloadManager from '../coreQV/supplemental/QVDownloadManager.ts';
import * as Track from '../coreQV/supplemental/standalone/Track/index.ts';
import * as User from '../coreQV/supplemental/standalone/User/index.ts';
import * as Util from '../coreQV/supplemental/Util/index.ts';
import * as WisdomTournament from '../events/leaderboard/controller/WisdomTournament.ts';
import * as RiverRace from '../events/riverRace/controller/RiverRace.ts';
import * as GameAds from '../gamespecific/GameAds.ts';
import * as steps from '../steps.ts';
import * as GameScreen from '../ui/screens/gameScreen/GameScreen.ts';
import { checkDay } from './days.ts';
import { isFirstLaunch, trackInstallEvent } from './install.ts';

/** What the game does in every second while the player has it before him. */
export function timer(tick: number): void {
  if (tick === 10 && isFirstLaunch) trackInstallEvent(1);
  if (tick % 10 === 0) steps.run(attemptSyncs, GameAds.checkAndRetryShowBannerAd);
  if (tick % 30 === 0) steps.run(MyDataApp.checkAndtriggerStatusUpdateForDataPrivacyRequests);
  steps.run(
    GameEconomy.checkAndResetSpecialHintTimer,
    GameEconomy.checkAndResetBoostHintTimer,
    UXNudgesController.handleTimerTick,
    FtueV2Logic.handleTimerTick,
    updatePuzzleTime,
    DailyChallengeController.updatePuzzleTime,
    ButtonNudgeLogic.updateW2eTimer,
    SeasonsLogic.checkAndSetCurrentSeason,
    FramesLogic.checkNewSeasonStart,
    DealsLogic.handleTimerTick,
  );
  if (tick % 60 === 0) steps.run(QVDownloadManager.checkAndDownloadFiles, checkDay, Track.saveData);
  steps.run(GameAds.checkAndRefreshState);
}

function updatePuzzleTime(): void {
  if (GameController.isGameScreen.peek() && !GameScreen.isOutroShown()) GameController.puzzleData.puzzleTime++;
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
  steps.run(() => User.syncToServer(false, 0), ...(User.getSyncId() ? syncs : []), Track.syncToServer);
}
