import * as files from '../platform/files.ts';
import { parseJson } from '../platform/record.ts';
import * as QVDownloadManager from './core/downloads/QVDownloadManager.ts';
import * as ExperimentManager from './core/experiments/ExperimentManager.ts';
import * as QVRuntime from './core/experiments/QVRuntime.ts';
import * as User from './core/identity/User/index.ts';
import * as Settings from './core/Settings.ts';
import { StringStorage } from './core/storage/StringStorage.ts';
import * as Util from './core/Util/index.ts';
import * as DailyChallengeController from './features/dailyChallenge/DailyChallengeController/index.ts';
import * as DCStreakLogic from './features/dailyChallenge/DCStreakLogic/index.ts';
import * as WisdomTournament from './features/leaderboard/WisdomTournament.ts';
import * as VexoFeatures from './features/quests/VexoFeatures.ts';
import * as DailyRewardsController from './features/rewards/DailyRewardsController/index.ts';
import * as GameController from './game/GameController/index.ts';
import { NativeData } from './NativeData.ts';

const FILE = 'ws_native_data.json';
const TEXTS = 'text_notif_config.json';

/** Only the minute and the morning's flag outlive a save; the rest is told anew each time. */
function readKept(): Pick<NativeData, 'notifRandomMin' | 'shouldSendMorningNotifTodayForIOS'> {
  try {
    return NativeData.read(parseJson(new StringStorage(FILE).readFile()));
  } catch {
    return { notifRandomMin: Util.getRandomIntInRange(0, 60), shouldSendMorningNotifTodayForIOS: false };
  }
}

/** Tells the app around the game what it needs while the game doesn't run. */
export function saveData(): void {
  if (!GameController.initDone.peek()) return;
  const { puzzleData } = GameController;
  const kept = readKept();
  const variantOf = ExperimentManager.getChosenVariant;
  const runtimeOf = (name: string) => QVRuntime.getRawRuntime(name) ?? '';
  const data: NativeData = {
    notifRandomMin: kept.notifRandomMin,
    lastLogin: puzzleData.lastLogin,
    consecutiveLogin: puzzleData.consecutiveLogin,
    qvId: User.getQvId(),
    syncId: User.getSyncId(),
    trackingRefId: User.getTrackingId(),
    isInDailyRewardsVariant: DailyRewardsController.isValidExperiment(),
    nextDailyRewardDay: DailyRewardsController.state.nextDailyBonusRewardDay,
    nextDailyRewardTimestamp: DailyRewardsController.state.nextDailyBonusClaimTimestamp,
    isMilestoneRewardDay: DailyRewardsController.isNextRewardDayMilestone(),
    shouldShowDailyQuestNotif:
      VexoFeatures.record.shouldShowDailyQuestNotif && VexoFeatures.isUserEligbleToSeeQuestCentre(),
    isDailyQuestCompleted: VexoFeatures.record.isDailyQuestCompleted,
    shouldShowDailyChallengeNotifForCUsers: DailyChallengeController.shouldShowDailyChallengeNotifForCUsers(),
    shouldShowDailyChallengeNotifForLUsers: DailyChallengeController.shouldShowDailyChallengeNotifForLUsers(),
    shouldUseRV2: true,
    isInstalledFromDtBuild: puzzleData.isInstalledFromDtBuild,
    isInNotifOptsVariant: variantOf('notif_opts') !== 0,
    isInWisdomTournamentVariant: WisdomTournament.isValidWisdomTournamentExp(),
    isWisdomTournamentStartNotifEligible: WisdomTournament.getWisdomTournamentStartNotifEligible(),
    isWisdomTournamentStartedForUser: WisdomTournament.getIsEventStartedOnClient(),
    wisdomTournamentEndTime: WisdomTournament.wisdomTournamentEventObj?.getEventEndTimestamp() ?? 0,
    ...findTexts(),
    textNotifVariant: variantOf('text_notif'),
    gameEnv: Settings.get().environment,
    apsBNEligibleVariants: runtimeOf('aapsev_bn'),
    apsITEligibleVariants: runtimeOf('aapsev_it'),
    apsRVEligibleVariants: runtimeOf('aapsev_rv'),
    apsBNEligibleVariantsIOS: runtimeOf('aapsev_bn_ios'),
    apsITEligibleVariantsIOS: runtimeOf('aapsev_it_ios'),
    apsRVEligibleVariantsIOS: runtimeOf('aapsev_rv_ios'),
    // Later sessions begin at other times, and say nothing about when the player gets up.
    shouldSendMorningNotifTodayForIOS:
      puzzleData.sessionNum === 1
        ? GameController.shouldSendMorningNotifTodayForIOS.peek()
        : kept.shouldSendMorningNotifTodayForIOS,
    rv1Switch: Util.safeInt(QVRuntime.getFields('arvc')[0]),
    dcStreak: DCStreakLogic.streak.peek(),
    dcShieldDay: DCStreakLogic.shieldDay.peek(),
    isValidDCStreakExperiment: DCStreakLogic.isValidDCStreakExperiment(),
  };
  const json = JSON.stringify(NativeData.write(data));
  new StringStorage(FILE).writeFile(json);
  handOver(FILE, json);
}

function handOver(path: string, text: string): void {
  Util.makeNativeCall('saveFile', { path, text });
}

/** Newer texts of the notifications have come, to a place that only the game can read. */
export async function handOverTexts(): Promise<void> {
  const { filePath } = QVDownloadManager.getFileInfo(TEXTS);
  const json = await files.large.get(filePath)?.text();
  if (json) handOver(filePath, json);
}

/** Where the texts of the notifications stand: in the app, or in a newer file that was downloaded. */
function findTexts(): Pick<NativeData, 'useLocalFileForTextNotifConfig' | 'filePathForTextNotifConfig'> {
  const { useLocalVersionOfFile } = QVDownloadManager.shouldUseLocalVersionOfFile(TEXTS);
  const { exists, filePath } = QVDownloadManager.getFileInfo(TEXTS);
  const isDownloaded = !useLocalVersionOfFile && exists;
  // It was there once, and has to be fetched again.
  if (!useLocalVersionOfFile && !exists) QVDownloadManager.setDownloadsMapUndefinedForFile(TEXTS, 'load_data');
  return {
    useLocalFileForTextNotifConfig: useLocalVersionOfFile,
    filePathForTextNotifConfig: isDownloaded ? filePath : `assets/configs/${TEXTS}`,
  };
}
