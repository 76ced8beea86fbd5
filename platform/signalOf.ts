import { type Signal, signal } from '@preact/signals';

/** Makes a signal of a record's field. They are one: whoever sets the field has set the signal. */
export function signalOf<T extends object, Name extends keyof T>(record: T, name: Name): Signal<T[Name]> {
  const value = signal(record[name]);
  Object.defineProperty(record, name, {
    get: () => value.peek(),
    set: (next: T[Name]) => {
      value.value = next;
    },
  });
  return value;
}
