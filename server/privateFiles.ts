import { chmodSync, closeSync, mkdirSync, openSync, statSync } from 'node:fs';

/* Others may use this machine, too. What players do and write is closed to them, but for a group that was let in. */

/** Makes the file if there is none. */
export function privateFile(path: string): string {
  closeSync(openSync(path, 'a', 0o600));
  return close(path);
}

export function privateFolder(path: string): string {
  mkdirSync(path, { recursive: true, mode: 0o700 });
  return close(path);
}

function close(path: string): string {
  const { mode } = statSync(path);
  if (mode & 0o007) chmodSync(path, mode & 0o770);
  return path;
}
