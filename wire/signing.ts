import { hmac } from '@noble/hashes/hmac.js';
import { sha256 } from '@noble/hashes/sha2.js';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';
import { type Keys, keyOf } from './Settings.ts';

export type Data = Record<string, unknown>;

const signature = ['hInfo', 'hTs', 'hEngine'];

/** Adds the signature to the data itself and gives it back. A map that is sent again is signed anew. */
export function sign<T extends Data>(data: T, keys: Keys, second: number): T {
  return Object.assign(data, { hInfo: hash(data, keys, second), hTs: `${second}`, hEngine: '3' });
}

export function isSigned(data: Data, keys: Keys): boolean {
  return /^\d{1,15}$/.test(`${data.hTs}`) && data.hInfo === hash(data, keys, Number(data.hTs));
}

/** The text whose hash proves the data: every pair, sorted by key as the servers sort them. */
export function signingText(data: Data): string {
  const pairs = pairsOf(data).filter(([name]) => !signature.includes(name));
  return pairs
    .sort(([a], [b]) => (a < b ? -1 : 1))
    .map(([name, value]) => `${name}-${textOf(value)}^`)
    .join('');
}

function hash(data: Data, keys: Keys, second: number): string {
  return bytesToHex(hmac(sha256, utf8ToBytes(keyOf(keys.signing, second)), utf8ToBytes(signingText(data))));
}

function textOf(value: unknown): string {
  if (Array.isArray(value)) return `[${value.map(textOf).join(', ')}]`;
  if (typeof value !== 'object' || value === null) return String(value);
  return `{${pairsOf(value)
    .map(([name, inner]) => `${name}: ${textOf(inner)}`)
    .join(', ')}}`;
}

/** What is undefined doesn't travel, so it isn't signed either. */
function pairsOf(map: object): [string, unknown][] {
  return Object.entries(map).filter(([, value]) => value !== undefined);
}
