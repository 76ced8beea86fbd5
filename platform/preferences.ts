import * as files from './files.ts';

/** Single values that outlive the game. Their names can't meet those of the app's documents, which begin with a slash. */
const path = (key: string) => `preferences/${key}`;

export function get(key: string): string | undefined {
  return files.readText(path(key));
}

/** Resolves when the device has kept it. */
export function set(key: string, value: string): Promise<void> {
  return files.write(path(key), value);
}
