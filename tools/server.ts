import { accessSync, constants, mkdirSync } from 'node:fs';
import { join, resolve } from 'node:path';
import { GameServer } from '../server/index.ts';
import { loadKeys } from '../server/settings.ts';
import { Obstacle } from './Obstacle.ts';

export const port = readPort();

/** The game's servers with what they knew when they last ran. DATA names the folder of their records. */
export function openServer(app: string): GameServer {
  const data = resolve(process.env.DATA || 'data');
  try {
    mkdirSync(data, { recursive: true });
    accessSync(data, constants.W_OK);
  } catch {
    throw new Obstacle(`The data folder ${data} can't be written to. DATA names another one.`);
  }
  return new GameServer({ app, keys: loadKeys(join(data, 'keys.json')), data });
}

function readPort(): number {
  const port = Number(process.env.PORT || 8080);
  if (Number.isInteger(port) && port >= 0 && port < 65536) return port;
  throw new Obstacle(`PORT is "${process.env.PORT}", which is no port.`);
}

/** Says in one line that somebody else has the port. */
export function isTaken(error: unknown): never {
  if ((error as NodeJS.ErrnoException).code === 'EADDRINUSE') {
    throw new Obstacle(`Port ${port} is taken. PORT chooses another one.`);
  }
  throw error;
}
