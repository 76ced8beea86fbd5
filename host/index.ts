import { HostError, type Transport } from '../platform/channels.ts';
import { after } from '../platform/clock.ts';
import type { ChannelMessages, Message } from '../platform/contract.ts';
import type { Action, Answers, Method } from '../platform/contractTypes.ts';
import { loadLate } from '../platform/LateFeature.ts';
import type { PictureName } from '../platform/pictures.ts';
import { device } from './device.ts';
import { lifecycle } from './lifecycle.ts';
import { otherGames } from './otherGames.ts';

/** Answers a call of the game; what it throws is the app's refusal. */
export type Handler = (args: never) => unknown;

/** What can come of each question to the player. */
export interface Outcomes {
  purchase: 'bought' | 'pending' | 'canceled' | 'failed';
  /** Refused by the advertisers: there is none. */
  advert: 'watched' | 'closed' | 'refused';
  /** Whoever looks for a fault sees what the advertisers know. */
  adverts: 'seen';
  /** Across the apps of other companies. */
  tracking: 'allowed' | 'denied';
  login: 'done' | 'canceled';
  update: 'installed' | 'postponed';
  /** There is no ticket for another round of a small game. */
  round: 'coins' | 'video' | 'none';
  /** Another tab plays the game. */
  tab: 'here';
}

/** What comes of a question when there is no page to ask on, and no test has decided. */
const usual: Outcomes = {
  purchase: 'bought',
  advert: 'watched',
  adverts: 'seen',
  tracking: 'allowed',
  login: 'done',
  update: 'installed',
  round: 'none',
  tab: 'here',
};

/** What the app shows above the game. */
export interface Face {
  ask<Name extends keyof Outcomes>(question: Name, details: Record<string, string>): Promise<Outcomes[Name]>;
  toast(text: string): void;
  setBanner(isShown: boolean): void;
  /** Shows a message as phones do. */
  notify(notice: Notice, onTap: () => void): void;
}

export type Notice = Written | Found;

/** Somebody has written. */
interface Written {
  name: string;
  /** Its address. */
  picture: string;
  text: string;
}

/** The player has found a letter, which lies behind a door. */
export interface Found {
  letter: string;
  door: { name: string; picture: PictureName; background: string };
}

export interface Host {
  readonly transport: Transport;
  /** From now on, in place of what has answered the method before. */
  answer<M extends Method>(method: M, answers: Answers<M>): void;
  /** Posts a message to the game, or to one of the platform's features. */
  send(message: Message): void;
  send<C extends keyof ChannelMessages>(message: ChannelMessages[C], channel: C): void;
  /** What the device says of itself, by the name that the game asks for. */
  readonly facts: Partial<Record<Action<'qvutil'>, string>>;
  /** Covers the game with a question and hands on what comes of it, before the game goes on. */
  ask<Name extends keyof Outcomes>(
    question: Name,
    details: Record<string, string>,
    onOutcome: (outcome: Outcomes[Name]) => void,
  ): void;
  /** The same for what asks in a way of its own; there is one of each name at a time. */
  cover<T>(name: string, show: () => Promise<T>, onOutcome: (outcome: T) => void): void;
  /** Decides what comes of the next such question, which then isn't shown. */
  next<Name extends keyof Outcomes>(question: Name, outcome: Outcomes[Name]): void;
  /** Decides it for all questions to come. */
  always<Name extends keyof Outcomes>(question: Name, outcome: Outcomes[Name]): void;
  /** What `always` has decided. */
  decided<Name extends keyof Outcomes>(question: Name): Outcomes[Name] | undefined;
  readonly face: Face | undefined;
  /** The player leaves the game for something else, and comes back. */
  leave(): void;
  comeBack(): void;
  /** Opens the app's own store over the game, for a player who is new to it or not. */
  openCoinStore(isNew?: boolean): Promise<void>;
}

const features = [lifecycle, device, otherGames];

type Feature = (host: Host) => void;

/** The first puzzle does without these. Each comes with the first call of its method. */
const late: Record<string, () => Promise<Feature>> = {
  facebook: async () => (await import('./logins.ts')).logins,
  purchases: async () => (await import('./purchases.ts')).store,
  mediation: async () => (await import('./adverts.ts')).adverts,
};
const loaded = new Map<string, Feature>();

async function load(method: string): Promise<Feature | undefined> {
  const feature = loaded.get(method) ?? (late[method] && (await loadLate(late[method])));
  if (feature) loaded.set(method, feature);
  return feature;
}

/** For tests, whose time stands still while something is loaded. */
export async function loadAll(): Promise<void> {
  await Promise.all(Object.keys(late).map(load));
}

/** Plays the native app around the game. Without a face, as in tests, it asks nobody. */
export function createHost(face?: Face): Host {
  const handlers = new Map<string, Handler | Record<string, Handler>>();
  const nextOutcomes: { question: string; outcome: string }[] = [];
  const allOutcomes: Partial<Outcomes> = {};
  let listener: Parameters<Transport['listen']>[0] = () => {};
  /** The questions that cover the game, or are about to. */
  const open = new Set<string>();

  async function outcomeOf<Name extends keyof Outcomes>(question: Name, details: Record<string, string>) {
    const index = nextOutcomes.findIndex((next) => next.question === question);
    if (index >= 0) return nextOutcomes.splice(index, 1)[0].outcome as Outcomes[Name];
    return allOutcomes[question] ?? face?.ask(question, details) ?? usual[question];
  }

  const host: Host = {
    transport: {
      async call(method, args) {
        const feature = handlers.has(method) ? undefined : await load(method);
        // Another call may have been waiting for it, too.
        if (!handlers.has(method)) feature?.(host);
        const known = handlers.get(method);
        const answer = typeof known === 'function' ? known : known?.[`${Object(args).a}`];
        if (!answer) throw new Error(`The app doesn't know "${method}"`);
        try {
          return await answer(args as never);
        } catch (error) {
          throw new HostError(error instanceof Error ? error.message : String(error));
        }
      },
      listen(onMessage) {
        listener = onMessage;
      },
    },
    answer: (method, answers) => void handlers.set(method, answers),
    send: (message: unknown, channel?: keyof ChannelMessages) => listener(JSON.stringify(message), channel),
    facts: {},
    ask: (question, details, onOutcome) => host.cover(question, async () => outcomeOf(question, details), onOutcome),
    cover(name, show, onOutcome) {
      // The player has tapped twice.
      if (open.has(name)) return;
      open.add(name);
      // A call that leads to a question is answered before the question comes up.
      after(0, async () => {
        host.send({ route: 'qvUtil', action: 'onPause' });
        const outcome = await show();
        open.delete(name);
        onOutcome(outcome);
        host.send({ route: 'qvUtil', action: 'onResume' });
      });
    },
    next: (question, outcome) => void nextOutcomes.push({ question, outcome }),
    always: (question, outcome) => Object.assign(allOutcomes, { [question]: outcome }),
    decided: (question) => allOutcomes[question],
    face,
    leave() {
      host.send({ route: 'qvUtil', action: 'onPause' });
      host.send({ route: 'qvUtil', action: 'onStop', appActive: false });
    },
    comeBack() {
      host.send({ route: 'qvUtil', action: 'onStart' });
      // Its music would play below an advert.
      if (open.size === 0) host.send({ route: 'qvUtil', action: 'onResume' });
    },
    openCoinStore: async (isNew = false) => (await import('./coinStore.ts')).openCoinStore(host, isNew),
  };
  for (const feature of [...features, ...loaded.values()]) feature(host);
  return host;
}
