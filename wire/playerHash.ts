import { sha512 } from '@noble/hashes/sha2.js';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';
import type { Settings } from './Settings.ts';

/** By this, the servers tell a request about somebody's data from one that no game has made. */
export function playerHash(refId: string, { hashPrefix }: Pick<Settings, 'hashPrefix'>): string {
  return bytesToHex(sha512(utf8ToBytes(hashPrefix + refId)));
}
