import * as navigation from '../platform/navigation/index.ts';
import * as AdMonetization from '../taviq/AdMonetization.ts';
import * as Config from './core/Config.ts';
import * as Log from './core/Log.ts';
import * as Settings from './core/Settings.ts';
import * as Util from './core/Util/index.ts';
import { pageOf } from './game/screens.ts';

/*
 * Some features also run as an application of their own, in place of the game. The app around the game opens them by a
 * message that names their route.
 */

const apps = new Map<string, navigation.ViewName>([
  ['llp', 'LLPApp'],
  ['test', 'MyApp'],
  ['privacy', 'PrivacyApp'],
  ['helpCenter', 'HelpCenterApp'],
  ['helpBot', 'HelpBotApp'],
  ['helpCenterSuggestion', 'HelpCenterSuggestionApp'],
  ['letterhunt', 'LetterHuntApp'],
]);

let privacy: navigation.Handle | undefined;

/** Opens the application of a route, or a page that says that there is none. */
export function handleRouting(route: string): void {
  if (route === 'privacy' && privacy?.isOpen) {
    navigation.push(pageOf('/gdprConsent'));
    return;
  }
  const view = apps.get(route);
  if (!view) Util.sendTracking('mini_events_debug', 'Unkown_route', route, '', '', '', '', '');
  const running = Util.runApp(view ? { view } : { view: 'UnknownRoute', props: { route } });
  if (route === 'privacy') privacy = running;
}

/** Loads what these features keep in files. */
export function loadData(): void {
  Log.d('Loading data from files');
  if (!Config.isFlutterGame.peek()) AdMonetization.init(Settings.get());
  Util.sendTracking('ad_tracking', 'init_flutter', 'util_load');
}
