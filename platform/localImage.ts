import * as files from './files.ts';

const addresses = new WeakMap<File, string>();

/** The address of a downloaded picture or sound for the page, good until the game ends. */
export function getLocalImage(path: string): string | undefined {
  const file = files.large.get(path);
  if (!file) return undefined;
  const address = addresses.get(file) ?? URL.createObjectURL(file);
  addresses.set(file, address);
  return address;
}
