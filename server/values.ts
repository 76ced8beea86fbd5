import { plainText } from '../wire/texts.ts';

/* Reads what games send. Whatever comes instead counts as nothing, so that it can neither end a call nor reach a table. */

/** Sent as a number or its text. */
export function intOf(value: unknown): number {
  return /^-?\d{1,15}$/.test(`${value}`) ? Number(value) : 0;
}

/** Others may have to read it, so it ends after `most` letters. Names, addresses and ids are whole in 200. */
export function textOf(value: unknown, most = 200): string {
  return typeof value === 'string' ? value.slice(0, most) : '';
}

/** For ids like "game/quest/round". With a slash of its own it would lie among the rows of another, which are read with them. */
export const partOfId = (text: string) => text.replaceAll('/', ' ');

/** In one that games send are some hundred values, or five for each friend: networks let people have 5000. */
const MOST_VALUES = 30_000;

/**
 * Whether it can be signed, written and read as a text. What is nested deeper than anything that games send would end whoever
 * looks into it, and so would a map that brings a `toString` of its own. Over more values than they send, others would wait.
 */
export function isSound(value: unknown): boolean {
  let count = 0;
  const look = (one: unknown, depth: number): boolean => {
    if (typeof one !== 'object' || one === null) return true;
    const inner = Object.values(one);
    count += inner.length;
    const isSmall = depth > 0 && count <= MOST_VALUES;
    return isSmall && !Object.hasOwn(one, 'toString') && inner.every((each) => look(each, depth - 1));
  };
  return look(value, 10);
}

/** Sent as JSON text. */
export function mapOf(json: unknown): Record<string, unknown> {
  return innerMapOf(parse(json));
}

function parse(json: unknown): unknown {
  try {
    const value = JSON.parse(`${json}`);
    return isSound(value) ? value : undefined;
  } catch {
    return undefined;
  }
}

/** One that such a text holds. */
export function innerMapOf(value: unknown): Record<string, unknown> {
  return typeof value === 'object' && !Array.isArray(value) ? { ...value } : {};
}

/** The same for a list. */
export function listOf(json: unknown): unknown[] {
  const value = parse(json);
  return Array.isArray(value) ? value : [];
}

/** What others read, and no more of it. Games put stars in the place of such characters, too: some hold their messages together. */
export function plainTextOf(value: unknown, most: number): string {
  const plain = plainText(textOf(value, most), '*');
  // Of one mark, three may have come.
  return plain.slice(0, most);
}
