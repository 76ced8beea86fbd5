import { parseJson } from '../../../platform/record.ts';

/** A whole number from whatever a server or a file holds; 0 when it holds none. */
export function safeInt(value: unknown): number {
  if (typeof value === 'number') return Math.trunc(value) || 0;
  return typeof value === 'string' && /^\s*[-+]?\d+\s*$/.test(value) ? Number(value) : 0;
}

/** A number from whatever a server or a file holds; 0 when it holds none. */
export function safeDouble(value: unknown): number {
  return typeof value === 'number' || typeof value === 'string' ? Number(value) || 0 : 0;
}

export function isValidJson(text: string): boolean {
  return parseJson(text) !== undefined;
}

/** The smaller bound is included, the larger one is not. */
export function getRandomIntInRange(min: number, max: number): number {
  return Math.floor(getRandomDoubleInRange(min, max));
}

export function getRandomDoubleInRange(min: number, max: number): number {
  return min + Math.random() * (max - min);
}

/** The same in random order. */
export function shuffled<T>(items: Iterable<T>): T[] {
  return Array.from(items, (item) => ({ item, luck: Math.random() }))
    .sort((a, b) => a.luck - b.luck)
    .map(({ item }) => item);
}
