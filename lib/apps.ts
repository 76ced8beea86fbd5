import * as navigation from '../platform/navigation/index.ts';
import { isMap, parseJson } from '../platform/record.ts';
import * as AdMonetization from '../taviq/AdMonetization.ts';
import * as Config from './core/Config.ts';
import * as Log from './core/Log.ts';
import * as Settings from './core/Settings.ts';
import * as Util from './core/Util/index.ts';
import * as HelpBot from './features/help/HelpBot.ts';
import * as HelpCenterFlow from './features/help/HelpCenterFlow.ts';
import * as PrivacyFlow from './features/help/PrivacyFlow.ts';
import { pageOf } from './game/screens.ts';

/*
 * Some features also run as an application of their own, in place of the game. The app around the game opens them by a
 * message that names their route.
 */

interface App {
  view: navigation.ViewName;
  prepare?: () => void;
}

const apps = new Map<string, App>([
  ['llp', { view: 'LLPApp' }],
  ['test', { view: 'MyApp' }],
  ['privacy', { view: 'PrivacyApp' }],
  ['helpCenter', { view: 'HelpCenterApp' }],
  ['helpBot', { view: 'HelpBotApp', prepare: () => HelpBot.markHelpBotVisited() }],
  ['helpCenterSuggestion', { view: 'HelpCenterSuggestionApp', prepare: takeTitle }],
  ['letterhunt', { view: 'LetterHuntApp' }],
]);

function takeTitle(): void {
  const params = parseJson(Config.triggerParams ?? '');
  HelpCenterFlow.curTitle.value = isMap(params) ? String(params.issue ?? '') : '';
}

let privacy: navigation.Handle | undefined;

/** Opens the application of a route, or a page that says that there is none. */
export function handleRouting(route: string): void {
  if (route === 'privacy' && privacy?.isOpen) {
    PrivacyFlow.init();
    PrivacyFlow.dialogName.value = 'ccpa_all';
    navigation.push(pageOf('/gdprConsent'));
    return;
  }
  const app = apps.get(route);
  app?.prepare?.();
  if (!app) Util.sendTracking('mini_events_debug', 'Unkown_route', route, '', '', '', '', '');
  const running = Util.runApp(app ? { view: app.view } : { view: 'UnknownRoute', props: { route } });
  if (route === 'privacy') privacy = running;
}

/** Loads what these features keep in files. */
export function loadData(): void {
  Log.d('Loading data from files');
  HelpBot.loadData();
  if (!Config.isFlutterGame.peek()) AdMonetization.init(Settings.get());
  Util.sendTracking('ad_tracking', 'init_flutter', 'util_load');
}
