import { md5 } from '@noble/hashes/legacy.js';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';
import { VexoAssetManager } from './VexoAssetManager.ts';

const icons = new VexoAssetManager('questIcons');

/** Addresses are no names for files. */
const nameOf = (url: string) => bytesToHex(md5(utf8ToBytes(url)));

export function downloadIcon(url: string): Promise<void> {
  return icons.addAsset(nameOf(url), url);
}

/** The icon's address on this device. */
export function getIcon(url: string): string | undefined {
  return icons.getAsset(nameOf(url));
}
