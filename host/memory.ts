import * as preferences from '../platform/preferences.ts';

export interface Remembered<T> {
  get(): T;
  /** Resolves when the device has kept it. */
  set(value: T): Promise<void>;
}

/**
 * What the app remembers for good: the one way to keep it. Each thing has a name of its own, and is what it began as until
 * it is set: `const pace = remembered('pace', 0)`.
 */
export function remembered<T>(name: string, first: T): Remembered<T> {
  const key = `host.${name}`;
  return {
    get() {
      const text = preferences.get(key);
      if (text === undefined) return first;
      // A text stands there as it is.
      return typeof first === 'string' ? (text as T) : parse(text, first);
    },
    set: (value) => preferences.set(key, typeof value === 'string' ? value : JSON.stringify(value)),
  };
}

/** What is damaged counts as missing, also when it reads as something of another kind. */
function parse<T>(text: string, first: T): T {
  try {
    return sound(JSON.parse(text), first);
  } catch {
    return first;
  }
}

/** Of a record, no more than the damaged fields is lost. An older game may not have known all of them. */
function sound<T>(value: T, first: T): T {
  if (kindOf(value) !== kindOf(first)) return first;
  if (kindOf(first) !== '[object Object]') return value;
  const names = Object.keys(first as object) as (keyof T)[];
  const known = names.map((name) => [name, sound(value[name], first[name])]);
  return { ...value, ...Object.fromEntries(known) };
}

const kindOf = (value: unknown) => Object.prototype.toString.call(value);
