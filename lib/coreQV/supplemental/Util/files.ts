import * as files from '../../../../platform/files.ts';

/**
 * The folder under which the game's files lie. Paths of files begin with it, and nothing can be read or written before
 * it was asked for once.
 */
export async function getFlutterDocumentDir(): Promise<string> {
  await files.open();
  return '';
}

/** The folder of those files that are shared with other features of the app. It is the same one. */
export const getAppBaseDir = getFlutterDocumentDir;

const addresses = new WeakMap<File, string>();

/** A downloaded picture's address for the page, good until the game ends. */
export function getLocalImage(path: string): string | undefined {
  const file = files.large.get(path);
  if (!file) return undefined;
  const address = addresses.get(file) ?? URL.createObjectURL(file);
  addresses.set(file, address);
  return address;
}
