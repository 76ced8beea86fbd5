import { after } from '../platform/clock.ts';
import * as files from '../platform/files.ts';
import * as navigation from '../platform/navigation/index.ts';
import * as AdMonetization from '../taviq/AdMonetization.ts';
import * as Vexo from '../vexo/Vexo.ts';
import * as CustomRouteObserver from './CustomRouteObserver.ts';
import * as ButtonNudgeLogic from './controller/ButtonNudgeLogic.ts';
import * as DailyChallengeContent from './controller/DailyChallengeContent.ts';
import * as FramesLogic from './controller/FramesLogic.ts';
import * as GameContent from './controller/GameContent.ts';
import * as GameController from './controller/GameController/index.ts';
import * as Payments from './controller/Payments.ts';
import * as SoundController from './controller/SoundController.ts';
import * as StampCollectionController from './controller/StampCollectionController.ts';
import * as HelpCenterFlow from './coreQV/helpCenter/HelpCenterFlow.ts';
import * as MyDataApp from './coreQV/myData/MyDataApp.ts';
import * as Channels from './coreQV/supplemental/Channels.ts';
import * as Log from './coreQV/supplemental/Log.ts';
import * as Profanity from './coreQV/supplemental/Profanity.ts';
import * as QVEventStatus from './coreQV/supplemental/QVEventStatus.ts';
import * as Settings from './coreQV/supplemental/Settings.ts';
import * as Analytics from './coreQV/supplemental/standalone/Analytics.ts';
import * as FacebookController from './coreQV/supplemental/standalone/FacebookController.ts';
import * as QVUpdateInfra from './coreQV/supplemental/standalone/QVUpdateInfra.ts';
import * as Track from './coreQV/supplemental/standalone/Track/index.ts';
import * as User from './coreQV/supplemental/standalone/User/index.ts';
import * as Util from './coreQV/supplemental/Util/index.ts';
import * as GameEventStatus from './events/common/GameEventStatus.ts';
import * as GameUtil from './GameUtil/index.ts';
import * as GameAds from './gamespecific/GameAds.ts';
import * as GameSpecific from './gamespecific/GameSpecific.ts';
import * as steps from './steps.ts';

/** Starts the game, once. What needs what before it is written down here and nowhere else. */
export async function main(settings: Settings.Settings): Promise<void> {
  Settings.set(settings);
  await files.open();
  Log.init();
  GameUtil.setCallbacksToCorePs();
  Vexo.init();
  await steps.runInTurn(Channels.init);
  Analytics.initFirebaseCrashlytics();
  AdMonetization.initConfig(JSON.stringify({ g: '27', c: Util.getPlatformID() }));
  await steps.runInTurn(AdMonetization.init);
  GameUtil.setConfig();

  // Who plays must be known before anything is told of him.
  const isNewUser = await steps.ask(User.init, false);
  Track.trackCounterImmediate('app_start', '');
  Track.init();
  startReports();

  CustomRouteObserver.init();
  navigation.replaceAll({ name: '/LoadingScreen', view: 'LoadingScreen', transition: 'none' });
  GameUtil.init();
  let opening: Promise<void> | undefined;
  await GameSpecific.init(() => {
    opening = continueWithGame(isNewUser);
  });
  await QVUpdateInfra.checkAndShowForceUpdate();
  await opening;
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
  GameUtil.updateDailyInfo();
  GameController.continueWithLoadingScreen();
  steps.run(startAds);
  GameController.open();
}

async function loadGame(isNewUser: boolean): Promise<void> {
  // A new player has no data to wait for, and no daily puzzle before the first one is solved.
  const wait = isNewUser ? steps.run : steps.runInTurn;
  await wait(MyDataApp.init);
  GameController.init();
  await steps.runInTurn(GameContent.init);
  await wait(DailyChallengeContent.init);
  await steps.runInTurn(StampCollectionController.init, GameAds.init, FramesLogic.init, () =>
    QVEventStatus.init(GameEventStatus.getConfig()),
  );
  steps.run(SoundController.initAudioPlayers);
  await steps.runInTurn(Payments.init);
  if (Util.isAndroid()) steps.run(FacebookController.init);
  steps.run(
    Util.loadData,
    HelpCenterFlow.loadData,
    Profanity.readProfanityList,
    QVUpdateInfra.checkAndShowSoftUpdate,
    ButtonNudgeLogic.init,
  );
  after(1000, GameUtil.delayedSetup);
}

async function startAds(): Promise<void> {
  const config = await GameAds.getAdsConfig();
  await AdMonetization.route({ action: 'flutterGameCall', method: 'init', config });
  await AdMonetization.route({ action: 'flutterGameCall', method: 'checkMediationConsent' });
}
