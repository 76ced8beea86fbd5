import * as navigation from '../../../platform/navigation/index.ts';
import { isMap, layout, may, parseJson, text } from '../../../platform/record.ts';
import * as AdMonetization from '../../../taviq/AdMonetization.ts';
import * as ChatController from '../../features/clubs/ChatController.ts';
import * as GiftController from '../../features/clubs/GiftController.ts';
import * as MatchmakingController from '../../features/clubs/MatchmakingController.ts';
import * as HelpBot from '../../features/help/HelpBot.ts';
import * as HelpCenterFlow from '../../features/help/HelpCenterFlow.ts';
import * as PrivacyFlow from '../../features/help/PrivacyFlow.ts';
import * as Config from '../Config.ts';
import * as Log from '../Log.ts';
import * as Positioning from '../Positioning.ts';
import { closeHelpCenterCallback } from './callbacks.ts';
import { makeNativeCall, sendTracking } from './native.ts';

/*
 * Some features also run as an application of their own, in place of the game. The app around the game opens them by a
 * message that names their route.
 */

const routeMessage = layout({
  route: may('route', text),
  refId: may('r', text),
  trackingRefId: may('tr', text),
  gameId: may('g', text, '-1'),
  client: may('c', text, '-1'),
  theme: may('theme', text),
});

/** Takes over the configuration that comes with a route, and answers the route. */
export function processRouteMessages(json: string): string {
  const { route, ...config } = routeMessage.read(parseJson(json));
  Log.d(`Parsed config info:${route} - GameId:${config.gameId} - client:${config.client}`);
  Config.init(config, json);
  AdMonetization.initConfig(json);
  return route;
}

interface App {
  view: string;
  prepare?: () => void;
}

const apps = new Map<string, App>([
  ['llp', { view: 'LLPApp' }],
  ['test', { view: 'MyApp' }],
  ['privacy', { view: 'PrivacyApp' }],
  ['helpCenter', { view: 'HelpCenterApp' }],
  ['helpBot', { view: 'HelpBotApp', prepare: () => HelpBot.markHelpBotVisited() }],
  ['helpCenterSuggestion', { view: 'HelpCenterSuggestionApp', prepare: takeTitle }],
  ['chat', { view: 'ChatApp' }],
  ['team', { view: 'TeamApp' }],
  ['letterhunt', { view: 'LetterHuntApp' }],
]);

function takeTitle(): void {
  const params = parseJson(Config.triggerParams ?? '');
  HelpCenterFlow.curTitle.value = isMap(params) ? String(params.issue ?? '') : '';
}

let running: navigation.Handle | undefined;
let runningRoute = '';

/** Opens the application of a route. A route that nobody knows says so on the screen. */
export function handleRouting(route: string): void {
  if (route === 'privacy' && runningRoute === 'privacy' && running?.isOpen) {
    PrivacyFlow.init();
    PrivacyFlow.dialogName.value = 'ccpa_all';
    navigation.push({ name: '/gdprConsent', view: 'GDPRConsent' });
    return;
  }
  const app = apps.get(route);
  app?.prepare?.();
  if (!app) sendTracking('mini_events_debug', 'Unkown_route', route, '', '', '', '', '');
  runApp(app ? { view: app.view } : { view: 'UnknownRoute', props: { route } });
  runningRoute = route;
}

/** Has something run in place of the game until `closeApp`. */
export function runApp(page: navigation.Page): void {
  running?.close();
  runningRoute = '';
  const app = navigation.runApp(page);
  running = app;
  // Until its view is there the game still shows, in its own design. Without a view, the game goes on.
  navigation.preload(page.view).then(
    () => app.closed.then(Positioning.useShortDesign()),
    () => app.close(),
  );
}

/** Leaves a feature: what was there before shows again, and from the first screen the app around the game takes over. */
export function closeApp(): void {
  if (Config.isFlutterGame.peek() && navigation.pop()) return;
  if (Config.isFlutterGame.peek() && running?.isOpen) running.close();
  else makeNativeCall('SystemNavigator.pop');
}

export function closeHelpCenter(): void {
  if (Config.isFlutterGame.peek()) closeHelpCenterCallback.peek()?.();
  else closeApp();
}

/** Loads what the core services keep in files. */
export function loadData(): void {
  Log.d('Loading data from files');
  HelpBot.loadData();
  if (!Config.isFlutterGame.peek()) AdMonetization.init();
  sendTracking('ad_tracking', 'init_flutter', 'util_load');
  ChatController.init();
  MatchmakingController.init();
  GiftController.init();
}
