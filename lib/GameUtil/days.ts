import * as navigation from '../../platform/navigation/index.ts';
import * as AdMonetization from '../../taviq/AdMonetization.ts';
import * as DailyChallengeController from '../controller/DailyChallengeController.ts';
import * as DailyRewardsController from '../controller/DailyRewardsController.ts';
import * as DealsLogic from '../controller/DealsLogic.ts';
import * as GameConstants from '../controller/GameConstants.ts';
import * as GameController from '../controller/GameController/index.ts';
import * as NoAdsController from '../controller/NoAdsController.ts';
import * as ProfileFtueLogic from '../controller/ProfileFtueLogic.ts';
import * as RateUsController from '../controller/RateUsController.ts';
import * as ScreenTransition from '../controller/ScreenTransition.ts';
import * as UXNudgesController from '../controller/UXNudgesController.ts';
import * as W2eOutro from '../controller/W2eOutro.ts';
import * as WelcomeRewardLogic from '../controller/WelcomeRewardLogic.ts';
import * as LLPController from '../coreQV/llp/LLPController/index.ts';
import * as NotifPermission from '../coreQV/notifs/NotifPermission.ts';
import * as ExperimentManager from '../coreQV/supplemental/ExperimentManager.ts';
import * as GameEconomy from '../coreQV/supplemental/gamemodel/GameEconomy/index.ts';
import * as GameSync from '../coreQV/supplemental/gamemodel/GameSync/index.ts';
import * as QVEventStatus from '../coreQV/supplemental/QVEventStatus.ts';
import * as FacebookController from '../coreQV/supplemental/standalone/FacebookController.ts';
import * as QVRuntime from '../coreQV/supplemental/standalone/QVRuntime.ts';
import * as Track from '../coreQV/supplemental/standalone/Track/index.ts';
import * as Util from '../coreQV/supplemental/Util/index.ts';
import * as RiverRace from '../events/riverRace/controller/RiverRace.ts';
import * as GameAds from '../gamespecific/GameAds.ts';
import * as steps from '../steps.ts';
import * as TrackUtil from '../TrackUtil/index.ts';
import { sendATTStatusTracking } from './consent.ts';
import { isFirstLaunch } from './install.ts';
import { triggerEvents } from './milestones.ts';

let lastDay = -1;

/** From now on the game notices when a day ends. */
export function init(): void {
  lastDay = Util.getDayOfYear();
}

export function checkDay(): void {
  const today = Util.getDayOfYear();
  if (today === lastDay) return;
  lastDay = today;
  handleDayChange();
}

/** iOS keeps a game alive for days. Android ends it soon enough, so that the next start brings the new day. */
function handleDayChange(): void {
  DailyRewardsController.checkTodaysDailyRewardStatus(true);
  if (!Util.isIOS()) return;
  QVRuntime.load();
  QVEventStatus.fetchFromServer();
  updateDailyInfo();
  navigation.replaceAll(ScreenTransition.llpScreenRoute());
}

/** A session begins: the day's first one, or one more. */
export function updateDailyInfo(): void {
  const { puzzleData } = GameController;
  // Before the first session no day has been played yet, although the record's day reads as the first of January.
  const isNewDay = puzzleData.sessionNum === 0 || puzzleData.lastLogin !== Util.getDayOfYear();
  steps.run(DailyRewardsController.handlePendingClaim, WelcomeRewardLogic.handlePendingRewardClaim);
  if (isNewDay) beginDay();
  else {
    puzzleData.sessionNum++;
    trackSession();
  }
  steps.run(
    NotifPermission.updateIsEligibleForNotifPermission,
    () => DailyChallengeController.init(isNewDay),
    () => DealsLogic.init(isNewDay),
    trackSounds,
    Track.sendUpdateToDauMapping,
    GameController.saveData,
    tellAds,
    () => GameAds.setTimeForNextInterstitial(0),
  );
}

function beginDay(): void {
  const { puzzleData } = GameController;
  const lastLogin = puzzleData.lastLogin;
  puzzleData.sessionNum = 1;
  trackDay();
  trackSession();
  puzzleData.prevDay = lastLogin;
  puzzleData.lastLogin = Util.getDayOfYear();
  puzzleData.consecutiveLogin = lastLogin === Util.getYesterdaysDayOfYear() ? puzzleData.consecutiveLogin + 1 : 1;
  GameController.shouldGrantNotifHints.value = !isFirstLaunch;
  GameController.shouldSendMorningNotifTodayForIOS.value = isEarly();
  puzzleData.hasUserTappedBackToday = false;
  puzzleData.puzzlesClearedTodayCount = 0;
  GameSync.gameSyncDoneForToday.value = false;
  W2eOutro.lastW2eOutroPuzzle.value = -1;
  RateUsController.dailySurfacingCount.value = 0;
  NoAdsController.isPopupShownForTheDay.value = false;
  GameAds.interstitialsViewedTodayCount.value = 0;
  steps.run(
    DailyRewardsController.updateRuntimes,
    () => DailyRewardsController.checkTodaysDailyRewardStatus(false),
    UXNudgesController.updateDailyInfo,
    RiverRace.updateDailyInfo,
    ProfileFtueLogic.updateDailyInfo,
    NotifPermission.updateDataOnDayChange,
    () => triggerEvents('retention_days', daysSinceInstall()),
    () => triggerEvents('dau'),
    trackDevice,
    trackAvatar,
    sendATTStatusTracking,
  );
}

function daysSinceInstall(): number {
  return Math.floor((Util.getCurrentTimestamp() - GameController.puzzleData.installTime) / 86_400);
}

/** Before half past nine. */
function isEarly(): boolean {
  const now = Util.getCurrentTime();
  return now.getHours() * 60 + now.getMinutes() < 9 * 60 + 30;
}

function trackDay(): void {
  const { currentPuzzle, isPayer, sessionNum, isNotifPermissionGranted } = GameController.puzzleData;
  const place = [currentPuzzle, LLPController.getCurrentLevelCountry(), currentPuzzle].join('_');
  const rest = [isPayer, FacebookController.isLoggedIn(), sessionNum, isNotifPermissionGranted].map(String);
  Track.trackCounter('dau', String(GameEconomy.cash.peek()), place, ...rest);
}

function trackSession(): void {
  const { sessionNum, lastLogin } = GameController.puzzleData;
  const now = Util.getCurrentTime();
  // By hand: a slow phone takes a fifth of a second to load how a language writes dates.
  const local = new Date(now.getTime() - now.getTimezoneOffset() * 60_000);
  const [date = '', time = ''] = local.toISOString().slice(0, 19).split('T');
  const days = [Util.getDayOfYear(), lastLogin, GameController.initDone.peek()].join('_');
  Track.trackCounter('runtime', 'session_start', date, time.replaceAll(':', '-'), offsetOf(now), `${sessionNum}`, days);
}

/** The way from the world's time to the player's: "-5:30:00.000000". */
function offsetOf(time: Date): string {
  const minutes = -time.getTimezoneOffset();
  const [h, m] = [Math.floor(Math.abs(minutes) / 60), Math.abs(minutes) % 60];
  return `${minutes < 0 ? '-' : ''}${h}:${String(m).padStart(2, '0')}:00.000000`;
}

async function trackDevice(): Promise<void> {
  const facts = [
    Util.getOsVersion(),
    Util.getDeviceWidth(),
    Util.getDeviceHeight(),
    Util.getCountry(),
    Util.getDeviceModel(),
    Util.getTotalMemory(),
    Util.getDisplayRefreshRate(),
  ];
  const [system, width, height, country, model, memory, rate] = (await Promise.all(facts)).map(String);
  Track.trackCounter('device_dau', system, width, height, country, model, '_');
  Track.trackCounter('runtime', width, height, 'device_perf', memory, rate, model);
}

function trackAvatar(): void {
  const place = GameConstants.profileImages.indexOf(GameController.getProfilePictureName()) + 1;
  TrackUtil.sendRuntimeTracking('profile_avatar', String(place), '', '');
}

function trackSounds(): void {
  const { playMusic, playSound } = GameController.puzzleData;
  Track.trackCounter('runtime', '', '', playMusic ? 'music_on' : 'music_off', playSound ? 'sound_on' : 'sound_off');
}

function tellAds(): void {
  const variantOf = (name: string) => ExperimentManager.getChosenVariant(name);
  AdMonetization.route({
    action: 'flutterGameCall',
    method: 'updateMediationSessionInfo',
    maxExpInfo: {
      bv: variantOf('taviq_banner_max'),
      itv: variantOf('taviq_inter_max'),
      rvv: variantOf('taviq_w2e_max'),
    },
  });
}
