import { accessSync, constants, existsSync, mkdirSync } from 'node:fs';
import type { Server } from 'node:http';
import { join, resolve } from 'node:path';
import { listen } from '../server/http.ts';
import { GameServer } from '../server/index.ts';
import { loadKeys } from '../server/settings.ts';
import type { Keys } from '../wire/Settings.ts';
import { Obstacle } from './Obstacle.ts';
import { servedContent } from './served.ts';

/** The game's servers with all that they knew when they last ran. DATA names the folder of their records. */
export function openServer(app?: string): GameServer {
  const data = resolve(process.env.DATA || 'data');
  try {
    // Made without the folders above it: Node.js would try for ever where there can be none.
    if (!existsSync(data)) mkdirSync(data);
    // With a slash, since it may be a file.
    accessSync(`${data}/`, constants.W_OK);
  } catch {
    throw new Obstacle(`The data folder ${data} can't be written to. DATA names another one.`);
  }
  const options = { app, data, address: publicAddress(), trackedDays: numberIn('TRACKED_DAYS', 36_500) };
  try {
    return new GameServer({ ...options, keys: keysIn(data), makeContent: servedContent });
  } catch (error) {
    if (!/^(ENOSPC|SQLITE_FULL|SQLITE_IOERR_SHMSIZE)$/.test(`${(error as NodeJS.ErrnoException).code}`)) throw error;
    throw new Obstacle(`The disk is full: nothing can be kept in the data folder ${data}.`);
  }
}

function keysIn(data: string): Keys {
  const path = join(data, 'keys.json');
  try {
    return loadKeys(path);
  } catch (error) {
    if (!(error instanceof SyntaxError)) throw error;
    throw new Obstacle(
      `${path} is damaged. Put a copy of it back: installed apps have its keys, and need the same ones.`,
    );
  }
}

/** What ADDRESS names: browsers let a page that came by https ask nobody who doesn't speak it, too. */
function publicAddress(): string | undefined {
  const { ADDRESS } = process.env;
  if (!ADDRESS) return undefined;
  const url = URL.canParse(ADDRESS) ? new URL(ADDRESS) : undefined;
  if (url && /^https?:$/.test(url.protocol) && url.pathname === '/') return url.origin;
  throw new Obstacle(`ADDRESS is "${ADDRESS}". It has to be like "https://game.example.com", without a path.`);
}

function numberIn(setting: string, most: number): number | undefined {
  const { [setting]: text } = process.env;
  if (!text) return undefined;
  if (/^\d+$/.test(text) && Number(text) <= most) return Number(text);
  throw new Obstacle(`${setting} is "${text}". It has to be a number from 0 to ${most}.`);
}

/** Opens the port that PORT names, and answers the address. */
export async function serve(http: Server): Promise<string> {
  const port = numberIn('PORT', 65_535) ?? 8080;
  try {
    return await listen(http, port);
  } catch (error) {
    if ((error as NodeJS.ErrnoException).code !== 'EADDRINUSE') throw error;
    throw new Obstacle(`Port ${port} is taken. PORT chooses another one.`);
  }
}
