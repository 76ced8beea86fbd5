import type { AddressInfo } from 'node:net';
import { build } from 'vite';
import { listen } from '../server/http.ts';
import { isTaken, openServer, port } from './server.ts';

/** Builds the game and serves it together with its servers. */
export async function main(): Promise<void> {
  const server = openServer('dist');
  const http = await listen(server, port).catch(isTaken);
  await build({ logLevel: 'warn' });
  console.log(`Word Search: http://localhost:${(http.address() as AddressInfo).port}`);
}
