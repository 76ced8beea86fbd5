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

const pictures = new Map<string, string>();

/** A downloaded picture's address for the page, good until the game ends. */
export async function getLocalImage(path: string): Promise<string | undefined> {
  const picture = pictures.has(path) ? undefined : await files.large.read(path);
  if (picture) pictures.set(path, URL.createObjectURL(picture));
  return pictures.get(path);
}
