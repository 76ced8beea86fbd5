import * as navigation from '../../../platform/navigation/index.ts';
import { layout, may, parseJson, text } from '../../../platform/record.ts';
import * as AdMonetization from '../../../taviq/AdMonetization.ts';
import { above } from '../above.ts';
import * as Config from '../Config.ts';
import * as Log from '../Log.ts';
import * as Positioning from '../Positioning.ts';
import { makeNativeCall } from './native.ts';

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

/** One lies above the other. */
let running: readonly navigation.Handle[] = [];

/** The uppermost. */
export function runningApp(): navigation.Handle | undefined {
  return running.findLast(({ isOpen }) => isOpen);
}

/** Runs a page in place of the game until `closeApp`. It ends what else runs there, unless it only comes above that. */
export function runApp(page: navigation.Page, { isAbove = false } = {}): navigation.Handle {
  if (!isAbove) for (const other of running) other.close();
  const app = navigation.runApp(page);
  running = [...running.filter(({ isOpen }) => isOpen), app];
  above.handleAppChange();
  app.closed.then(() => above.handleAppChange());
  // Until its view has loaded, the game still shows, in its own design. If it can't be loaded, the game goes on.
  navigation.preload(page.view).then(
    () => app.closed.then(Positioning.useShortDesign()),
    () => app.close(),
  );
  return app;
}

/** Nothing of the game is to be seen. */
export function isAppRunning(): boolean {
  return runningApp() !== undefined;
}

/** Leaves a feature: what was there before shows again, and from the first screen the app around the game takes over. */
export function closeApp(): void {
  if (!Config.isFlutterGame.peek() || !navigation.pop()) endApp();
}

/** The same from any of its pages. */
export function endApp(): void {
  const app = runningApp();
  if (Config.isFlutterGame.peek() && app) app.close();
  else makeNativeCall('SystemNavigator.pop');
}
