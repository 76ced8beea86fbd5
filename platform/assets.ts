import { ask } from './ask.ts';
import { loadOnce } from './loadOnce.ts';

/**
 * The address of a file that the app is packaged with. The build adds the version of its folder in `assets/`, so that
 * browsers keep the file until something there has changed.
 */
export function assetUrl(path: string): string {
  const version = import.meta.env.VITE_ASSETS?.[`${path.split('/')[1]}`];
  return version ? `${path}?${version}` : path;
}

/** The text of such a file; nothing when it can't be had. */
export async function readAsset(path: string): Promise<string | undefined> {
  return (await ask(assetUrl(path)))?.text();
}

const load = loadOnce(async (file) =>
  JSON.parse(globalThis.document?.getElementById('settings')?.textContent ?? `${await readAsset(file)}`),
);

/**
 * How the game reaches its servers. They write it into the page that they hand out; an app has a file beside it. Rejects
 * when that can't be had now.
 */
export const readSettings = () => load('settings.json');
