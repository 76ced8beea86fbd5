import type { Stop } from './clock.ts';
import type { ChannelMessages } from './contract.ts';
import type { Given, Method } from './contractTypes.ts';

/*
 * The wire between the game and the native app around it. What they say on it stands in `contract.ts`.
 *
 * An app embeds the game in a web view and puts an object `appBridge` on the page before the page's own scripts run:
 * on Android by `WebViewCompat.addWebMessageListener(view, "appBridge", …)`, on iOS by a user script that hands on to a
 * message handler. It has `postMessage(text)`, which reaches the app, and the game sets its `onmessage`, which is called
 * with `{ data: text }` for each text of the app. The texts are JSON:
 *
 *   game to app   { "call": 7, "method": "qvutil", "args": { "a": "getCountry" } }
 *   app to game   { "call": 7, "answer": "ES" }
 *                 { "call": 7, "error": "No network" }     the method is known and has failed
 *                 { "call": 7, "unknown": true }           the app has no such method, or not this action ("a") of it:
 *                                                          the game asks for it no more
 *   app to game   { "message": 3, "text": "{\"route\":\"qvUtil\",\"action\":\"onPause\"}" }
 *                 { "message": 4, "channel": "purchases", "text": "[…]" }     for one of the platform's own features
 *   game to app   { "received": 3 }                        the game has done what it had to do at once
 *
 * The app may send messages from the game's call of "dartChannelInitialized" on. Before it lets the page be frozen or
 * ended, it sends "onPause" and waits until the game has received it.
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
type Channel = '' | keyof ChannelMessages;
type Listener = (json: string, channel?: string) => void;

/** The app's own refusal, as opposed to an app that isn't there or doesn't know the method. */
export class HostError extends Error {
  override name = 'HostError';
}

let transport: Transport | undefined;
const listeners = new Map<(json: string) => void, Channel>();
/** Payments that the store has told of before the game's own store was there. Any other message would come too late. */
let payments: string[] = [];

/** The native app around the page, where there is one. */
export function nativeApp(): Transport | undefined {
  const bridge = globalThis.appBridge;
  if (!bridge) return undefined;
  const calls = new Map<number, { resolve(answer: unknown): void; reject(error: Error): void }>();
  /** By method and action. Some would be asked for every few seconds, for good. */
  const unknownCalls = new Map<string, Promise<unknown>>();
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
      const name = `${method} ${(args as { a?: string }).a}`;
      const known = unknownCalls.get(name);
      if (known) return known;
      const answer = new Promise((resolve, reject) => {
        lastCall += 1;
        // Before it is sent: some apps answer at once.
        calls.set(lastCall, { resolve, reject });
        post({ call: lastCall, method, args });
      });
      answer.catch((error) => error instanceof HostError || unknownCalls.set(name, answer));
      return answer;
    },
    listen(onMessage) {
      listener = onMessage;
    },
  };
}

export function connect(next: Transport): void {
  transport = next;
  next.listen((json, channel = '') => {
    const heard = [...listeners].filter(([, wanted]) => wanted === channel);
    for (const [listener] of heard) listener(json);
    if (heard.length === 0 && channel === 'purchases') payments.push(json);
  });
}

/** Calls a method of the app around the game and gives its answer; rejects when there is none. */
export async function invoke<M extends Method>(method: M, ...[args]: Given<M>): Promise<unknown> {
  if (!transport) throw new Error('There is no app around the game');
  return transport.call(method, args ?? {});
}

/** Hears every message that the app sends on a channel, as the JSON text that it is. */
export function onMessage(listener: (json: string) => void, channel: Channel = ''): Stop {
  listeners.set(listener, channel);
  if (channel === 'purchases') {
    const before = payments;
    payments = [];
    before.forEach(listener);
  }
  return () => listeners.delete(listener);
}

/** Hands a message to what hears its action, and answers whether anything does. */
export function hear(hearing: Record<string, (message: never) => unknown>, message: { action?: unknown }): boolean {
  const action = `${message.action}`;
  const isHeard = Object.hasOwn(hearing, action);
  if (isHeard) hearing[action]?.(message as never);
  return isHeard;
}
