/*
 * Records as files and messages hold them: short keys, one type each. Reading either gives a whole, typed record or
 * throws with the key that is wrong, so nothing behind the edge has to look twice.
 */

export interface Kind<T> {
  /** What a new record holds when its field says nothing else. */
  empty(): T;
  /** Throws when the value is none of this kind. */
  read(value: unknown): T;
  write(value: T): unknown;
}

interface Field<T, K extends string = string> {
  key: K;
  kind: Kind<T>;
  fresh: () => T;
  /** Older files lack the key: it then has the value of a new record. */
  isOptional: boolean;
}

// biome-ignore lint/suspicious/noExplicitAny: a table of fields holds fields of all types.
type Fields = Record<string, Field<any>>;

type RecordOf<F extends Fields> = { -readonly [Name in keyof F]: F[Name] extends Field<infer T> ? T : never };

function plain<T>(name: string, empty: T, isOne: (value: unknown) => boolean): Kind<T> {
  return {
    empty: () => empty,
    read(value) {
      if (isOne(value)) return value as T;
      throw new TypeError(`not ${name}`);
    },
    write: (value) => value,
  };
}

export const text = plain('a text', '', (value) => typeof value === 'string');
export const lowerText = { ...text, read: (value: unknown) => text.read(value).toLowerCase() };
export const int = plain('a whole number', 0, Number.isSafeInteger);
export const positive = plain(
  'a whole number from 1 on',
  1,
  (value) => Number.isSafeInteger(value) && Number(value) > 0,
);
export const real = plain('a number', 0, Number.isFinite);
export const bool = plain('true or false', false, (value) => typeof value === 'boolean');
export const anything = plain<unknown>('a value', null, () => true);

export function optional<T>(of: Kind<T>): Kind<T | undefined> {
  return {
    empty: () => undefined,
    read: (value) => (value === null || value === undefined ? undefined : of.read(value)),
    write: (value) => (value === undefined ? null : of.write(value)),
  };
}

/** The same, and the text of it: some files write their numbers so. */
export function orText(of: Kind<number>): Kind<number> {
  return { ...of, read: (value) => of.read(typeof value === 'string' ? Number(value) : value) };
}

export function listOf<T>(of: Kind<T>): Kind<T[]> {
  return {
    empty: () => [],
    read(value) {
      if (!Array.isArray(value)) throw new TypeError('not a list');
      // Numbers have their places: without one of them, the others would say something else.
      return value.map((one, i) => (isMap(one) ? readEntry(`${i}`, of, one) : of.read(one)));
    },
    write: (value) => value.map(of.write),
  };
}

export function mapOf<T>(of: Kind<T>): Kind<Record<string, T>> {
  return {
    empty: () => ({}),
    read(value) {
      if (!isMap(value)) throw new TypeError('not a map');
      return Object.fromEntries(Object.entries(value).map(([key, inner]) => [key, readEntry(key, of, inner)]));
    },
    write: (value) => Object.fromEntries(Object.entries(value).map(([key, inner]) => [key, of.write(inner)])),
  };
}

/** The same for keys from outside: in an object, some would hit what every object has. It keeps their order. */
export function tableOf<T>(of: Kind<T>): Kind<Map<string, T>> {
  const map = mapOf(of);
  return {
    empty: () => new Map(),
    read: (value) => new Map(Object.entries(map.read(value))),
    write: (table) => map.write(Object.fromEntries(table)),
  };
}

/** A kind from another file, looked up when it is used: files may then be imported in any order. */
export function later<T>(of: () => Kind<T>): Kind<T> {
  return { empty: () => of().empty(), read: (value) => of().read(value), write: (value) => of().write(value) };
}

/** What a feature keeps under its own key of a shared record; the inner keys are the feature's. */
export type Section = Record<string, unknown>;
export const section: Kind<Section> = mapOf(anything);

/** A field that every file holds. */
export function must<T, K extends string = string>(key: K, kind: Kind<T>, fresh?: T): Field<T, K> {
  return { key, kind, fresh: () => fresh ?? kind.empty(), isOptional: false };
}

/** A field that may be missing. */
export function may<T, K extends string = string>(key: K, kind: Kind<T>, fresh?: T): Field<T, K> {
  return { ...must(key, kind, fresh), isOptional: true };
}

/** Fields that may be missing, and have the same names in the record as in its file. */
export function named<K extends Record<string, Kind<unknown>>>(kinds: K) {
  const fields = Object.entries(kinds).map(([name, kind]) => [name, may(name, kind)]);
  return Object.fromEntries(fields) as { [Name in keyof K]: Field<Of<K[Name]>> };
}

/** The same kind, with something else in a new record. */
export function startingAs<T>(kind: Kind<T>, empty: () => T): Kind<T> {
  return { ...kind, empty };
}

interface Layout<F extends Fields> extends Kind<RecordOf<F>> {
  write(record: RecordOf<F>): Section;
}

/** One value of a record is none of its kind. */
export class DamagedField extends TypeError {
  /** Where it stands, from the outside in. */
  readonly path: readonly string[];

  constructor(
    readonly key: string,
    reason: unknown,
    name = `"${key}"`,
  ) {
    super(`${name}: ${reason instanceof Error ? reason.message : reason}`);
    this.path = [key, ...(reason instanceof DamagedField ? reason.path : [])];
  }
}

function readField<T>(key: string, kind: Kind<T>, value: unknown, name?: string): T {
  try {
    return kind.read(value);
  } catch (error) {
    throw new DamagedField(key, error, name);
  }
}

/** An entry's own key may be somebody's id, which is nothing for a log. */
const readEntry = <T>(key: string, kind: Kind<T>, value: unknown) => readField(key, kind, value, 'an entry');

/** The record that a layout describes. */
export type Of<L> = L extends Kind<infer T> ? T : never;

/** A field that may be missing or damaged, without harm to the others. */
export function soft<T, K extends string = string>(key: K, kind: Kind<T>, fresh?: T): Field<T, K> {
  const field = may(key, kind, fresh);
  const read = (value: unknown) => {
    try {
      return kind.read(value);
    } catch {
      return field.fresh();
    }
  };
  return { ...field, kind: { ...kind, read } };
}

/** Fields keep their order, in the record and in what is written. */
export function layout<F extends Fields>(fields: F): Layout<F> {
  const table = Object.entries(fields);
  const build = (pick: (field: Field<unknown>) => unknown) =>
    Object.fromEntries(table.map(([name, field]) => [name, pick(field)])) as RecordOf<F>;
  return {
    empty: () => build((field) => field.fresh()),
    read(value) {
      if (!isMap(value)) throw new TypeError('not a record');
      return build(({ key, kind, fresh, isOptional }) => {
        const found = value[key];
        if (isOptional && (found === undefined || found === null)) return fresh();
        return readField(key, kind, found);
      });
    },
    write: (record) => Object.fromEntries(table.map(([name, { key, kind }]) => [key, kind.write(record[name])])),
  };
}

/**
 * Gives a saved record back to whoever reads it. Of what is damaged in it, only that is lost; it throws all the same once
 * the rest is back, for somebody to hear of it.
 */
export function giveBack(saved: Section, read: (saved: Section) => void): void {
  try {
    read(saved);
  } catch (error) {
    if (Object.keys(saved).length > 0) {
      giveBack(error instanceof DamagedField && error.key in saved ? without(saved, error.path) : {}, read);
    }
    throw error;
  }
}

/** What can't do without the damaged value goes with it. */
function without<T extends object>(saved: T, [key = '', ...inner]: readonly string[]): T {
  const rest = (Array.isArray(saved) ? [...saved] : { ...saved }) as T & Section;
  const held = rest[key];
  if (typeof held === 'object' && held && `${inner[0]}` in held) Object.assign(rest, { [key]: without(held, inner) });
  else if (Array.isArray(rest)) rest.splice(Number(key), 1);
  else delete rest[key];
  return rest;
}

export function isMap(value: unknown): value is Section {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}

/** The value of a JSON text, or nothing when it is damaged: a cache that can't be read counts as missing. */
export function parseJson(json: string | undefined): unknown {
  try {
    return json ? JSON.parse(json) : undefined;
  } catch {
    return undefined;
  }
}

/** The same for a list: anything else reads as an empty one. */
export function parseList(json: string | undefined): unknown[] {
  const value = parseJson(json);
  return Array.isArray(value) ? value : [];
}
