import type { Section } from '../../platform/record.ts';

/** A value with colons is a list; "a-1-2:b-3" holds lists by name. */
export function readValue(value: unknown): unknown {
  if (typeof value !== 'string' || !/[:-]/.test(value)) return value;
  const items = value.split(':');
  if (!value.includes('-')) return items;
  return Object.fromEntries(
    items.map((item) => {
      const [key, ...list] = item.split('-');
      return [key, list];
    }),
  );
}

export function valuesOf(entries: [string, unknown][]): Section {
  return Object.fromEntries(entries.map(([name, value]) => [name, readValue(value)]));
}
