import type { Stop } from './clock.ts';

/*
 * The wire between the game and the native app around it.
 *
 * An app embeds the game in a web view and puts an object `appBridge` on the page before the page's own scripts run:
 * on Android by `WebViewCompat.addWebMessageListener(view, "appBridge", …)`, on iOS by a user script that hands on to a
 * message handler. It has `postMessage(text)`, which reaches the app, and the game sets its `onmessage`, which is called
 * with `{ data: text }` for each text of the app. The texts are JSON:
 *
 *   game to app   { "call": 7, "method": "qvutil", "args": { "a": "getCountry" } }
 *   app to game   { "call": 7, "answer": "ES" }
 *                 { "call": 7, "error": "No network" }     the method is known and has failed
 *                 { "call": 7, "unknown": true }           there is no such method
 *   app to game   { "message": 3, "text": "{\"route\":\"qvUtil\",\"action\":\"onPause\"}" }
 *                 { "message": 4, "channel": "purchases", "text": "[…]" }     for one of the platform's own features
 *   game to app   { "received": 3 }                        the game has done what it had to do at once
 *
 * The app may send messages from the game's call of "dartChannelInitialized" on. Before it lets the page be frozen or
 * ended, it sends "onPause" and waits until the game has received it.
 *
 * What a page can't do, the app does for it:
 *
 *   app to game   { "message": 5, "channel": "back", "text": "" }
 *                 The player wants to go back. How far the web view's own history reaches says nothing about the game.
 *   game to app   { "call": 8, "method": "SystemNavigator.pop", "args": {} }
 * The player has gone back from the first screen: the game closes.
 *                 { "call": 9, "method": "launchUrl", "args": { "url": "https://…", "isInside": true } }
 *                 Opens a page over the game; if not inside, the player leaves the game for a page or a mail.
 *                 { "call": 10, "method": "saveFile", "args": { "path": "ws_native_data.json", "text": "{…}" } }
 *                 The app reads this one while the game doesn't run (`lib/NativeData.ts`).
 */
interface Bridge {
  postMessage(text: string): void;
  onmessage: ((event: { data: string }) => void) | null;
}

declare global {
  var appBridge: Bridge | undefined;
}

export interface Transport {
  /** Rejects with a `HostError` when the app knows the method and refuses. */
  call(method: string, args: unknown): Promise<unknown>;
  listen(onMessage: Listener): void;
}

/** The game's own channel has no name. */
type Listener = (json: string, channel?: string) => void;

/** The app's own refusal, as opposed to an app that isn't there or doesn't know the method. */
export class HostError extends Error {
  override name = 'HostError';
}

let transport: Transport | undefined;
const listeners = new Map<(json: string) => void, string>();

/** The native app around the page, where there is one. */
export function nativeApp(): Transport | undefined {
  const bridge = globalThis.appBridge;
  if (!bridge) return undefined;
  const calls = new Map<number, { resolve(answer: unknown): void; reject(error: Error): void }>();
  let lastCall = 0;
  let listener: Listener = () => {};
  const post = (message: object) => bridge.postMessage(JSON.stringify(message));

  bridge.onmessage = ({ data }) => {
    const { call, answer, error, unknown, message, channel, text } = JSON.parse(data);
    if (message !== undefined) {
      listener(text, channel);
      post({ received: message });
      return;
    }
    const waiting = calls.get(call);
    calls.delete(call);
    if (unknown) waiting?.reject(new Error("The app doesn't know this method"));
    else if (error !== undefined) waiting?.reject(new HostError(error));
    else waiting?.resolve(answer);
  };

  return {
    call(method, args) {
      return new Promise((resolve, reject) => {
        lastCall += 1;
        // Before it is sent: some apps answer at once.
        calls.set(lastCall, { resolve, reject });
        post({ call: lastCall, method, args });
      });
    },
    listen(onMessage) {
      listener = onMessage;
    },
  };
}

export function connect(next: Transport): void {
  transport = next;
  next.listen((json, channel = '') => {
    for (const [listener, wanted] of listeners) if (wanted === channel) listener(json);
  });
}

/** Calls a method of the app around the game and gives its answer; rejects when there is none. */
export async function invoke(method: string, args: object | string = {}): Promise<unknown> {
  if (!transport) throw new Error('There is no app around the game');
  return transport.call(method, args);
}

/** Hears every message that the app sends on a channel, as the JSON text that it is. */
export function onMessage(listener: (json: string) => void, channel = ''): Stop {
  listeners.set(listener, channel);
  return () => listeners.delete(listener);
}
