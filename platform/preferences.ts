import * as files from './files.ts';

/** Single values that outlive the game. Their names can't meet those of the app's documents, which begin with a slash. */
const path = (key: string) => `preferences/${key}`;

export function get(key: string): string | undefined {
  return files.readText(path(key));
}

/** Resolves when the device has kept it. What it has already isn't written again: some say every few seconds how things stand. */
export function set(key: string, value: string): Promise<void> {
  const isThere = get(key) === value && files.isKept(path(key));
  return isThere ? Promise.resolve() : files.write(path(key), value);
}
