import { readdirSync, readFileSync } from 'node:fs';
import { basename, join } from 'node:path';

const ASSETS = join(import.meta.dirname, '../assets');

/** What people have begun to say since the dictionary was packaged. */
const NEW_WORDS =
  'app,bestie,chatbot,crypto,doomscroll,freecycle,glamping,hangry,kombucha,matcha,mocktail,noob,spork,staycation,sudoku,upcycle,vlog,wifi,yuzu,zoodle';

/**
 * A file of the app in its newest version, whichever is asked for: what lies in `assets/` now. Games that have run
 * before fetch it as soon as its runtime value says that there is a newer one.
 */
export function newerFileAt(path: string): string | undefined {
  const [, name] = path.match(/^\/misc_web_server\/word_search\/\w+\/v\d+\/([\w.]+)$/) ?? [];
  if (!name) return undefined;
  const file = readdirSync(ASSETS, { recursive: true, encoding: 'utf8' }).find((file) => basename(file) === name);
  const text = file && readFileSync(join(ASSETS, file), 'utf8');
  return text && name === 'dictionary.txt' ? `${text},${NEW_WORDS}` : text;
}
