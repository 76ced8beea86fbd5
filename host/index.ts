import { HostError, type Transport } from '../platform/channels.ts';

/** Answers one method of the game; what it throws is the app's refusal. */
export type Handler = (args: Record<string, unknown>) => unknown;

export interface Host {
  readonly transport: Transport;
  answer(method: string, handler: Handler): void;
  /** Posts a message to the game. */
  send(message: object): void;
}

/** An app around the game that knows no method yet. */
export function createHost(): Host {
  const handlers = new Map<string, Handler>();
  let listener = (_json: string) => {};
  return {
    transport: {
      async call(method, args) {
        const handler = handlers.get(method);
        if (!handler) throw new Error(`The app doesn't know "${method}"`);
        try {
          return await handler(args as Record<string, unknown>);
        } catch (error) {
          throw new HostError(error instanceof Error ? error.message : String(error));
        }
      },
      listen(onMessage) {
        listener = onMessage;
      },
    },
    answer: (method, handler) => void handlers.set(method, handler),
    send: (message) => listener(JSON.stringify(message)),
  };
}
