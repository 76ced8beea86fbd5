import * as channels from '../../../platform/channels.ts';
import { wait } from '../../../platform/clock.ts';
import type { Given, Method, Serving } from '../../../platform/contractTypes.ts';
import { LateFeature } from '../../../platform/LateFeature.ts';
import { isMap, parseJson, type Section } from '../../../platform/record.ts';
import * as AdMonetization from '../../../taviq/AdMonetization.ts';
import { above, type Handler } from '../above.ts';
import * as AppleController from '../identity/AppleController.ts';
import * as FacebookController from '../identity/FacebookController.ts';
import * as Log from '../Log.ts';
import * as Util from '../Util/index.ts';

/** Brings puzzles of the mini-games, which most players never open. */
const fetchPuzzles = new LateFeature(() => import('../downloads/QVContentController.ts')).does('handleNativeCall');

/** What serves which route of the app's messages; the game adds its own. All others open a root application. */
const routes = new Map<string, Handler>([
  ...Object.entries({
    mediation: (message) => AdMonetization.route(message),
    qvUtil: (message) => Util.handleNativeCall(message),
    QVContent: (message) => fetchPuzzles(message),
    facebook: (message) => FacebookController.handleNativeCall(message),
    qvlogin: (message) => AppleController.handleNativeCall(message),
  } satisfies Serving),
  ['Security', () => Log.d('Security: Case of no matches for action')],
]);

/** Hears the app around the game from now on, and tells it so. */
export async function init(): Promise<void> {
  channels.onMessage(handle);
  await makeNativeCall('dartChannelInitialized');
}

/** Calls a method of the app around the game. What fails is logged and reads as no answer. */
export async function makeNativeCall<M extends Method>(method: M, ...args: Given<M>): Promise<unknown> {
  try {
    return await channels.invoke(method, ...args);
  } catch (error) {
    if (error instanceof channels.HostError) Log.e(`Failed to get info: ${method} '${error.message}'.`);
    // An app can leave out much of what there is.
    else Log.d(`Exception on native call: ${method} ${error}`);
  }
}

/** In milliseconds. An app that doesn't know a call says so at once; others may answer only when the player has. */
const MOMENT = 1000;

/** Has the app ask the player something, and answers whether a message about that can be waited for. */
export async function letAppAsk<M extends Method>(method: M, ...args: Given<M>): Promise<boolean> {
  const isKnown = channels.invoke(method, ...args).then(
    () => true,
    (error) => {
      Log.d(`Nobody is asked: ${method} ${error}`);
      return false;
    },
  );
  return Promise.race([isKnown, wait(MOMENT).then(() => true)]);
}

function handle(json: string): void {
  let route = '';
  try {
    const message = parseJson(json);
    if (!isMap(message)) throw new TypeError('not a message');
    if (typeof message.route !== 'string') throw new TypeError('a message without a route');
    route = message.route;
    // The values stay out of the log: there are tokens and passwords among them.
    Log.d(`Receiving message=${route} ${message.action ?? message.type ?? ''} (${Object.keys(message).join(', ')})`);
    const serve = routes.get(route) ?? above.routes.get(route) ?? open;
    serve(message as never, json);
    Log.d(`Data Send Form Native Side : ${route}`);
  } catch (error) {
    const reason = Log.reasonOf(error);
    Util.sendTracking('ad_tracking', 'init_flutter_error', reason, route);
    Log.e(`channels: Error parsing message on handle e=${reason}`);
  }
}

function open(_: Section, json: string): void {
  above.handleRouting(Util.processRouteMessages(json));
}
