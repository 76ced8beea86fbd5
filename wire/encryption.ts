import { cbc } from '@noble/ciphers/aes.js';
import { fromBase64, toBase64 } from './base64.ts';
import type { CipherKey } from './Settings.ts';

/** AES in CBC mode with PKCS7 padding, as Base64. The browser's own is missing on plain http. */
export function encrypt(text: string, key: CipherKey): string {
  return toBase64(cipher(key).encrypt(new TextEncoder().encode(text)));
}

/** Throws when the text was not made with this key. */
export function decrypt(text: string, key: CipherKey): string {
  return new TextDecoder('utf-8', { fatal: true }).decode(cipher(key).decrypt(fromBase64(text)));
}

function cipher({ key, iv }: CipherKey) {
  return cbc(fromBase64(key), fromBase64(iv));
}
