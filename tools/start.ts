import { createServer } from 'node:http';
import { build } from 'vite';
import { respond } from '../server/http.ts';
import { openServer, serve } from './server.ts';

/** Builds the game and serves it together with its servers. */
export async function main(): Promise<void> {
  const server = openServer('dist');
  let built: Promise<unknown> | undefined;
  const http = createServer(async (incoming, outgoing) => {
    await built;
    respond(server, incoming, outgoing);
  });
  // Before the build, so that a taken port shows at once. Pages asked for meanwhile wait: there is only half a game.
  const address = await serve(http);
  built = build({ logLevel: 'warn' });
  await built;
  console.log(`Word Search: ${address}`);
}
