import type { Section } from '../../platform/record.ts';
import * as QuestManagerViewModel from '../centre/QuestManagerViewModel/index.ts';
import * as AdwallViewManager from '../promotion/AdwallViewManager.ts';
import { callGame, customDebugPrint, makePlatformCall } from '../VexoUtils/index.ts';
import { game } from './game.ts';
import * as screenTime from './screenTime.ts';

/*
 * The package lives in a game, which hands it functions and shows its screens, or is a module of another app, which knows
 * its functions by name and lends it the whole screen.
 */

export type Screen = 'quest_center' | 'Adwall';

interface Client {
  viewApp(screen: Screen): Promise<void>;
  /** The open screen, for whoever shows it. */
  getScaffold(screen: Screen): unknown;
  showToast(screen: Screen, message: string): void;
  closeApp(screen: Screen): void;
  call(callback: unknown, message: Section): void;
}

const viewModelOf = (screen: Screen) => (screen === 'quest_center' ? QuestManagerViewModel : AdwallViewManager);

/** The game can have a way of its own to show what the quest centre says. */
const gameShows = (screen: Screen, msg: string) => screen === 'quest_center' && callGame('toastHandler', { msg });

let closeAction: (() => void) | undefined;

/** The game says how the screen is closed that it is about to open. */
export function setCloseAction(action: () => void): void {
  closeAction = action;
}

const inGame: Client = {
  viewApp: (screen) => viewModelOf(screen).preRunApp(),
  getScaffold: (screen) => viewModelOf(screen).getScaffoldView,
  showToast(screen, message) {
    if (!gameShows(screen, message)) game.showToast(message);
  },
  closeApp() {
    if (closeAction) closeAction();
    else customDebugPrint('Error!! Running close action before setting');
  },
  call(callback, message) {
    if (typeof callback === 'function') callback(message);
    else customDebugPrint('Error!! Caused as game callback method is null');
  },
};

const inHost: Client = {
  async viewApp(screen) {
    await makePlatformCall('initializeCustomView');
    screenTime.setScreen(screen);
    viewModelOf(screen).callRunApp();
  },
  getScaffold: () => null,
  showToast(screen, msg) {
    if (!gameShows(screen, msg)) makePlatformCall('showNativeToast', { msg });
  },
  closeApp(src) {
    if (src === 'quest_center') {
      QuestManagerViewModel.checkAndDeactivateAnimatedListTickers();
      callGame('closeAppHandler', { src });
      screenTime.resetCurrentScreen();
    }
    makePlatformCall('SystemNavigator.pop');
    makePlatformCall('vexoCloseFlutter', { src });
  },
  call(callback, message) {
    if (typeof callback !== 'string') return;
    makePlatformCall('onVexoModuleInteracted', { method: callback, args: encodeURIComponent(JSON.stringify(message)) });
  },
};

export let client = inGame;

/** Not in another app. */
export const isInGame = () => client === inGame;

export function initialize(isFlutterApp: boolean): void {
  client = isFlutterApp ? inGame : inHost;
  if (!isFlutterApp) screenTime.begin();
}
