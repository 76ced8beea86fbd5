import { hear } from '../platform/channels.ts';
import type { Heard, Hearing, Serving } from '../platform/contractTypes.ts';
import { LateFeature } from '../platform/LateFeature.ts';
import { loadData } from './apps.ts';
import type { Handler } from './core/above.ts';
import * as Track from './core/tracking/Track/index.ts';
import * as Util from './core/Util/index.ts';
import * as Clubs from './features/clubs/Clubs.ts';
import * as Help from './features/help/Help.ts';
import * as NotifPermission from './features/help/NotifPermission.ts';
import * as LetterHunt from './features/miniGames/letterHunt/LetterHunt.ts';
import * as Quizzes from './features/miniGames/Quizzes.ts';
import * as TimedGames from './features/miniGames/TimedGames.ts';
import * as VexoFeatures from './features/quests/VexoFeatures.ts';
import * as GameUtil from './game/GameUtil/index.ts';
import * as TrackUtil from './game/TrackUtil/index.ts';
import { continueWithLoadingScreen } from './opening.ts';

const openCoinStore = new LateFeature(() => import('./features/store/coinStore/StoreController.ts')).does(
  'handleNativeCall',
);

const tellFilms = new LateFeature(() => import('./features/films/QVXpromoAdsController.ts')).does('handleNativeCall');

const changeInventory = new LateFeature(() => import('./features/store/appInventory.ts')).does('changeInventory');

const pushes = new LateFeature(() => import('./features/clubs/PushNotifController.ts')).does('handleNativeCall');

/** What serves the routes of the app's messages that the core services don't serve themselves. */
export const routes = new Map<string, Handler>(
  Object.entries({
    WordSearch: (message) => TimedGames.handleNativeCall(message),
    LetterRush: (message) => TimedGames.handleNativeCall(message),
    Boggle: (message) => TimedGames.handleNativeCall(message),
    VirezOdaruv: (message) => Quizzes.handleNativeCall(message),
    GuessTheBlank: (message) => Quizzes.handleNativeCall(message),
    LetterHunt: (message) => LetterHunt.handleNativeCall(message),
    team: (message) => Clubs.handleNativeCall(message),
    chat: (message) => Clubs.handleNativeCall(message),
    gift: (message) => Clubs.handleNativeCall(message),
    matchmaking: (message) => Clubs.handleNativeCall(message),
    contacts: (message) => Clubs.handleNativeCall(message),
    vexo: (_, json) => VexoFeatures.handleNativeCall(json),
    QVXpromoAds: (message) => tellFilms(message),
    native: gameSpecificChannelCallback,
    notifPermission: (message) => NotifPermission.handleNativeCall(message),
    push_notif: (message) => pushes(message),
    data_privacy: (message) => Help.handleNativeCall(message),
    config: (_, json) => configure(json),
    store: (_, json) => openCoinStore(json),
  } satisfies Serving),
);

function configure(json: string): void {
  Util.processRouteMessages(json);
  loadData();
  Util.sendTracking('ad_tracking', 'init_flutter', 'channel_init');
}

/** What the app around the game has to say to this game alone. */
const answers = {
  blockingCalls: (message) => GameUtil.takeDeviceIds(message),

  changeInventory: (message) => void changeInventory(message),

  async adjustPurchaseVerification({ status }) {
    const { adjustPurchaseVerificationCallback } = await import('./features/store/Payments.ts');
    if (typeof status === 'string') adjustPurchaseVerificationCallback(status);
  },

  attFramework({ status }) {
    if (typeof status !== 'number') return;
    GameUtil.currentAttStatus.value = status;
    TrackUtil.sendDialogTracking('ios14_idfa', status === 3 ? 'turn_on' : 'turn_off', '', '');
    GameUtil.sendATTStatusTracking();
    continueWithLoadingScreen();
  },

  notifPermissionResponse({ status }) {
    if (typeof status !== 'boolean') return;
    TrackUtil.sendDialogTracking('notif_permission', status ? 'allow' : 'dont_allow', '', '');
    Track.trackCounter('local', status ? 'permission' : 'no_permission');
    continueWithLoadingScreen();
  },
} satisfies Hearing<'native'>;

function gameSpecificChannelCallback(message: Heard<'native'>): void {
  hear(answers, message);
}
