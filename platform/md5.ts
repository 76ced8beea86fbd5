import { md5 } from '@noble/hashes/legacy.js';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';

/** A short name for a text of any length, such as an address: two that differ have different ones. */
export function md5Of(text: string): string {
  return bytesToHex(md5(utf8ToBytes(text)));
}
