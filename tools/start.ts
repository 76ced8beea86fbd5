import { build } from 'vite';
import { serveBuilt } from '../server/http.ts';
import { openServer, serve } from './server.ts';

/** Builds the game and serves it together with its servers. */
export async function main(): Promise<void> {
  // Whatever is in the way is told before the build.
  const address = await serve(serveBuilt(openServer('dist')));
  await build({ logLevel: 'warn' });
  console.log(`Word Search: ${address}`);
}
