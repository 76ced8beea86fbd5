import type { Transport } from '../platform/channels.ts';

/** Answers one method of the game; what it throws is the app's refusal. */
export type Handler = (args: Record<string, unknown>) => unknown;

export interface Host {
  readonly transport: Transport;
  answer(method: string, handler: Handler): void;
  /** Posts a message to the game. */
  send(message: object): void;
}
