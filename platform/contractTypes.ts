import type { Calls, Message } from './contract.ts';

/* What follows from the list of calls and messages for whoever calls, answers and hears. */

export type Method = keyof Calls;
type Listed<M extends Method> = NonNullable<Calls[M]>;
type Sent<F> = F extends (args: infer Args) => unknown ? (unknown extends Args ? object : Args) : never;
type Answer<F> = F extends (args: never) => infer A ? (undefined extends A ? unknown : A | Promise<A>) : never;

/** What goes with a call: for "qvutil", { a: 'getCountry' } or { a: 'forceUpdate'; type: '1' | '2' } and so on. */
export type ArgsOf<M extends Method> =
  Listed<M> extends (args: never) => unknown
    ? Sent<Listed<M>>
    : { [A in keyof Listed<M>]-?: { a: A } & Sent<NonNullable<Listed<M>[A]>> }[keyof Listed<M>];

/** The same as parameters: a call that has nothing to say needs none. */
export type Given<M extends Method> = object extends ArgsOf<M> ? [args?: ArgsOf<M>] : [args: ArgsOf<M>];

/** The actions of a method that have nothing more to say: 'getCountry', but not 'forceUpdate'. */
export type Action<M extends Method> = {
  [A in keyof Listed<M>]-?: object extends Sent<NonNullable<Listed<M>[A]>> ? A : never;
}[keyof Listed<M>];

/** What answers each action of a method. Those that an app can leave out may be missing. */
export type Actions<M extends Method> = {
  [A in keyof Listed<M>]: (args: Sent<NonNullable<Listed<M>[A]>>) => Answer<NonNullable<Listed<M>[A]>>;
};

/** What answers a method: one function, or one for each of its actions. */
export type Answers<M extends Method> =
  Listed<M> extends (args: never) => unknown
    ? (args: Sent<Listed<M>>) => Answer<Listed<M>>
    : Actions<M> | ((args: ArgsOf<M>) => unknown);

/** A whole app: what it can leave out may be missing. */
export type App = { [M in keyof Calls]: Answers<M> };

export type Route = Message['route'];

/** What the app can say on a route, whose name is left out: for "qvUtil", { action: 'onStart' } and so on. */
export type Said<R extends Route> = SaidIn<Message, R>;
type SaidIn<M, R> = M extends { route: infer Own } ? (R extends Own ? Omit<M, 'route'> : never) : never;

/*
 * Whoever hears the app can be sure of names, not of values: those come from outside. Of the keys that tell one message from
 * another, the compiler knows what they can be.
 */

type KeysIn<M> = M extends unknown ? keyof M : never;
type ValuesIn<M, K extends PropertyKey> = M extends { [Key in K]?: infer Value } ? Value : never;
type Outside<M> = {
  [K in KeysIn<M>]?: K extends 'action' | 'type' | 'method' | 'controller' ? ValuesIn<M, K> : unknown;
};

/** Any message on a route, as it arrives: for "team", { action?: 'sst' | 'sti' | 'sui'; teamId?: unknown; … }. */
export type Heard<R extends Route> = Outside<Extract<Said<R>, object>> & { route?: R };

/** What hears each action on a route: one that nobody hears doesn't compile. */
export type Hearing<R extends Route> = {
  [A in ValuesIn<Said<R>, 'action'> & string]: (message: Outside<Extract<Said<R>, { action: A }>>) => unknown;
};

/** What serves routes: it takes each message as it arrives, and as JSON. */
export type Serving = { [R in Route]?: (message: Heard<R>, json: string) => unknown };

/** Fields of a layout that reads such a record: one with a key that nobody sends doesn't compile. */
export type FieldsOf<M> = Record<string, { key: KeysIn<M> }>;
