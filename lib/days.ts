import { after } from '../platform/clock.ts';
import * as frame from '../platform/frame.ts';
import * as navigation from '../platform/navigation/index.ts';
import * as AdMonetization from '../taviq/AdMonetization.ts';
import * as ExperimentManager from './core/experiments/ExperimentManager.ts';
import * as QVRuntime from './core/experiments/QVRuntime.ts';
import * as GameEconomy from './core/GameEconomy/index.ts';
import * as GameSync from './core/GameSync/index.ts';
import * as FacebookController from './core/identity/FacebookController.ts';
import * as QVEventStatus from './core/schedule/QVEventStatus.ts';
import * as steps from './core/steps.ts';
import * as Track from './core/tracking/Track/index.ts';
import * as Util from './core/Util/index.ts';
import * as GameAds from './features/adverts/GameAds/index.ts';
import * as W2eOutro from './features/adverts/W2eOutro.ts';
import { forgetGreetings, isPlayerBusy } from './features/attention.ts';
import * as DailyChallengeController from './features/dailyChallenge/DailyChallengeController/index.ts';
import * as NotifPermission from './features/help/NotifPermission.ts';
import * as DailyRewardsController from './features/rewards/DailyRewardsController/index.ts';
import * as WelcomeRewardLogic from './features/rewards/WelcomeRewardLogic.ts';
import * as RiverRace from './features/riverRace/RiverRace.ts';
import * as ScreenTransition from './features/ScreenTransition.ts';
import * as RateUsController from './features/settings/rateUs/RateUsController.ts';
import * as DealsLogic from './features/store/DealsLogic/index.ts';
import * as NoAdsController from './features/store/NoAdsController.ts';
import * as gifts from './features/tutorials/gifts.ts';
import * as ProfileFtueLogic from './features/tutorials/ProfileFtueLogic.ts';
import * as UXNudgesController from './features/tutorials/UXNudgesController/index.ts';
import * as CustomRouteObserver from './game/CustomRouteObserver.ts';
import * as GameConstants from './game/GameConstants.ts';
import * as GameController from './game/GameController/index.ts';
import * as GameUtil from './game/GameUtil/index.ts';
import * as LLPController from './game/LLPController/index.ts';
import * as TrackUtil from './game/TrackUtil/index.ts';
import * as BasePopup from './widgets/popups/BasePopup.ts';

/** The day of the running session. Before the first one, the game is still being loaded. */
let lastDay: number | undefined;

/** Begins a new day where the game has lived over midnight, as it often does in a browser, and the player rests. */
export function checkDay(): void {
  if (!isPlaying()) beginNextDay();
}

/** Here players win, buy, or write without touching the game. */
const absorbing = ['/RiverRaceScreen', '/LeaderboardScreen', '/StoreScreen', '/helpBotPage', '/helpChatScreen'];

/** Nobody is taken away from what they do, have won, or are buying: then the day begins between two puzzles, or at home. */
function isPlaying(): boolean {
  const screen = CustomRouteObserver.screenName.peek();
  if (isPlayerBusy() || absorbing.includes(screen)) return true;
  if (screen === '/LandingPageRevamp' && !BasePopup.getIsAnyPopupOpen()) return false;
  // The phone's clock may have been set back since.
  return Math.abs(Util.getCurrentTimestamp() - frame.lastTouch.peek() / 1000) < 60;
}

/** A flight west can bring the day before again. That is no new one, nor is the next day when it comes again. */
function isOver(day: number): boolean {
  return day !== Util.getDayOfYear() && day !== Util.getDayOfYear(1);
}

/** Answers whether there was one to begin. It leads to the landing page. */
export function beginNextDay(): boolean {
  if (lastDay === undefined || !isOver(lastDay)) return false;
  steps.run(QVRuntime.load, QVEventStatus.fetchFromServer, updateDailyInfo);
  navigation.replaceAll(ScreenTransition.llpScreenRoute());
  return true;
}

/** A session begins: the day's first one, or one more. Only the first one changes what the name speaks of. */
export function updateDailyInfo(): void {
  const { puzzleData } = GameController;
  // Before the first session no day has been played yet, although the record's day reads as the first of January.
  const isNewDay = puzzleData.sessionNum === 0 || isOver(puzzleData.lastLogin);
  lastDay = isNewDay ? Util.getDayOfYear() : puzzleData.lastLogin;
  steps.run(WelcomeRewardLogic.handlePendingRewardClaim);
  if (isNewDay) beginDay();
  else {
    puzzleData.sessionNum++;
    trackSession();
  }
  steps.run(
    NotifPermission.updateIsEligibleForNotifPermission,
    () => DailyChallengeController.init(),
    () => DealsLogic.init(isNewDay),
    trackSounds,
    // The first sealed request keeps a slow phone busy, just when the puzzle comes in.
    () => after(2000, Track.sendUpdateToDauMapping),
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
  gifts.shouldGrantNotifHints.value = !GameUtil.isFirstLaunch;
  GameController.shouldSendMorningNotifTodayForIOS.value = isEarly();
  puzzleData.hasUserTappedBackToday = false;
  forgetGreetings();
  puzzleData.puzzlesClearedTodayCount = 0;
  GameSync.gameSyncDoneForToday.value = false;
  W2eOutro.record.lastW2eOutroPuzzle = -1;
  RateUsController.dailySurfacingCount.value = 0;
  NoAdsController.isPopupShownForTheDay.value = false;
  GameAds.record.interstitialsViewedTodayCount = 0;
  steps.run(
    DailyRewardsController.updateRuntimes,
    DailyRewardsController.checkTodaysDailyRewardStatus,
    UXNudgesController.refreshUXNudgesData,
    RiverRace.updateDailyInfo,
    ProfileFtueLogic.updateDailyInfo,
    NotifPermission.updateDataOnDayChange,
    () => GameUtil.triggerEvents('retention_days', daysSinceInstall()),
    () => GameUtil.triggerEvents('dau'),
    trackDevice,
    trackAvatar,
    GameUtil.sendATTStatusTracking,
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
  const number = GameConstants.numberOf(GameController.getProfilePictureName());
  TrackUtil.sendRuntimeTracking('profile_avatar', number, '', '');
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
