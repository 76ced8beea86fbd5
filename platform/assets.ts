import { ask } from './ask.ts';

/** The text of a file that the app is packaged with; nothing when it can't be had. */
export async function readAsset(path: string): Promise<string | undefined> {
  return (await ask(path))?.text();
}
