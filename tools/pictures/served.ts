import { catalogue } from './catalogue.ts';
import { paint } from './paint.ts';

/**
 * Paints a picture of the content server. The game asks for it under paths with versions, environments and screen
 * densities in between, so it is found by its file's name and by the folders that it shares with the path.
 */
export async function servedPicture(path: string): Promise<Uint8Array<ArrayBuffer> | undefined> {
  const [file, ...folders] = path.split('/').reverse();
  const shared = (name: string) => name.split('/').filter((folder) => folders.includes(folder)).length;
  const [best] = [...catalogue.keys()]
    .filter((name) => name.split('/').at(-1) === file && shared(name) > 0)
    .sort((a, b) => shared(b) - shared(a));
  const painted = best && (await paint(best));
  return painted ? new Uint8Array(painted) : undefined;
}
