import { parseJson } from '../../../platform/record.ts';
import { plainText } from '../../../wire/texts.ts';
import * as Profanity from '../Profanity.ts';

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

const part = String.raw`[^<>()[\]\\.,;:\s@"]+`;
const host = String.raw`\[(\d{1,3}\.){3}\d{1,3}]|([A-Za-z0-9-]+\.)+[A-Za-z]{2,}`;
const emailAddress = new RegExp(`^(${part}(\\.${part})*|".+")@(${host})$`);

export function isValidEmail(text: string): boolean {
  return emailAddress.test(text);
}

/** The form in which names are compared when somebody searches for them. */
export function getSearchString(text: string): string {
  return text.toLowerCase().replaceAll(' ', '');
}

/** Leaves out what players can't write into names and chats. */
export function cleanText(text: string): string {
  return plainText(text, '');
}

/** A text that everybody may see: without unusual characters and offensive words. */
export function getSanitizedString(text: string): string {
  return Profanity.censorString(plainText(text, '*'));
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
