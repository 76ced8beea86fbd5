import { plainText } from '../../../wire/texts.ts';
import * as Profanity from '../Profanity.ts';

/* What players write, and what others may see of it. */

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
