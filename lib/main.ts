import * as files from '../platform/files.ts';
import { loadLate } from '../platform/LateFeature.ts';
import * as navigation from '../platform/navigation/index.ts';
import * as AdMonetization from '../taviq/AdMonetization.ts';
import { loadData } from './apps.ts';
import * as User from './core/identity/User/index.ts';
import * as Log from './core/Log.ts';
import * as QVUpdateInfra from './core/QVUpdateInfra.ts';
import * as Channels from './core/requests/Channels.ts';
import * as Settings from './core/Settings.ts';
import * as QVEventStatus from './core/schedule/QVEventStatus.ts';
import * as steps from './core/steps.ts';
import * as Analytics from './core/tracking/Analytics.ts';
import * as Track from './core/tracking/Track/index.ts';
import * as Util from './core/Util/index.ts';
import * as days from './days.ts';
import * as GameAds from './features/adverts/GameAds/index.ts';
import * as MyDataApp from './features/help/MyDataApp.ts';
import * as NotifPermission from './features/help/NotifPermission.ts';
import * as LoadingScreen from './features/journey/title/LoadingScreen.ts';
import * as GameEventStatus from './features/leaderboard/events/GameEventStatus.ts';
import * as VexoFeatures from './features/quests/VexoFeatures.ts';
import * as StoreLogic from './features/store/StoreLogic.ts';
import * as ButtonNudgeLogic from './features/tutorials/ButtonNudgeLogic.ts';
import * as GameSpecific from './GameSpecific.ts';
import * as CustomRouteObserver from './game/CustomRouteObserver.ts';
import * as GameContent from './game/GameContent.ts';
import * as GameController from './game/GameController/index.ts';
import * as GameUtil from './game/GameUtil/index.ts';
import { pageOf } from './game/screens.ts';
import { handOver } from './handOver.ts';
import * as opening from './opening.ts';
import * as preloads from './preloads.ts';

/** Starts the game, once. What needs what before it is written down here and nowhere else. */
export async function main(settings: Settings.Settings): Promise<void> {
  handOver();
  Settings.set(settings);
  await files.open();
  Log.init();
  CustomRouteObserver.init();
  // From now on, the app may open something in the game's place.
  await steps.runInTurn(Channels.init);
  Analytics.initFirebaseCrashlytics();
  AdMonetization.initConfig(JSON.stringify({ g: '27', c: Util.getPlatformID() }));
  GameUtil.setConfig();

  // The player must be known before anything is told of them.
  const isNewUser = await steps.ask(User.init, false);
  if (isNewUser) preloads.fetchFirstCountry();
  else GameEventStatus.fetch();
  Track.trackCounterImmediate('app_start', '');
  Track.init();
  startReports();

  navigation.replaceAll({ ...pageOf('/LoadingScreen'), transition: 'none' });
  let whenOpen: Promise<void> | undefined;
  await GameSpecific.init(() => {
    whenOpen = continueWithGame(isNewUser);
  });
  await QVUpdateInfra.checkAndShowForceUpdate();
  await whenOpen;
}

function startReports(): void {
  GameUtil.initFirebaseAnalytics();
  GameUtil.setFirebaseAnalyticsTrackingId();
  GameUtil.setFirebaseAnalyticsSyncId();
  Analytics.populateAdjustId();
}

/** No update stands in the way. */
async function continueWithGame(isNewUser: boolean): Promise<void> {
  await loadGame(isNewUser);
  days.updateDailyInfo();
  opening.askPlayer();
  opening.open();
  // The first advert takes a second to come, and is to stand below the puzzle from the beginning. New players see none.
  if (!isNewUser) steps.run(GameAds.startAds);
  // What was paid for overnight is celebrated first: everything else that greets players waits for it.
  steps.run(openStore);
}

async function loadGame(isNewUser: boolean): Promise<void> {
  // A new player has no data to wait for.
  const wait = isNewUser ? steps.run : steps.runInTurn;
  await wait(MyDataApp.init);
  GameController.init();
  LoadingScreen.isNearlyThere.value = GameController.isPuzzleThere();
  preloads.loadPrivacyPolicy();
  // The quests come once the puzzle stands, unless the wall with the maker's other games may open before it.
  if (VexoFeatures.record.isAdwallDue) steps.run(VexoFeatures.load);
  StoreLogic.setIAPBundleExpVariantForTheSession();
  // Deals may begin with the day, and are in the store's catalogue.
  const whenCatalogueIsRead = isNewUser ? undefined : steps.runInTurn(readCatalogue);
  const whenEventsAreThere = isNewUser ? undefined : steps.runInTurn(GameEventStatus.load);
  steps.run(setNotifPermGranted);
  await steps.runInTurn(GameContent.init);
  await whenEventsAreThere;
  steps.run(() => QVEventStatus.init(GameEventStatus.getConfig()));
  await whenCatalogueIsRead;
  steps.run(loadData, QVUpdateInfra.checkAndShowSoftUpdate, ButtonNudgeLogic.init);
}

async function openStore(): Promise<void> {
  const Payments = await loadLate(() => import('./features/store/Payments.ts'));
  await Payments.init();
}

async function readCatalogue(): Promise<void> {
  const catalogue = await loadLate(() => import('./features/store/catalogue.ts'));
  await catalogue.initStoreScreenUIInfo();
}

async function setNotifPermGranted(): Promise<void> {
  GameController.puzzleData.isNotifPermissionGranted = await NotifPermission.areNotificationsEnabled();
}
