import { createServer, type Server } from 'node:http';
import { createServer as createVite, type ServerOptions } from 'vite';
import { respond } from '../server/http.ts';
import type { GameServer } from '../server/index.ts';

/** What the page is made of. Beside it lie the players' records and keys. */
const served = 'index.html index.ts art assets host lib node_modules platform taviq vexo wire'.split(' ');

/** Serves the game from its sources, on one origin with its servers. */
export async function serveSources(server: GameServer, options?: ServerOptions): Promise<Server> {
  const http = createServer();
  const vite = await createVite({
    appType: 'mpa',
    server: { middlewareMode: true, hmr: { server: http }, fs: { allow: served }, ...options },
  });
  http.on('close', () => vite.close());
  return http.on('request', (incoming, outgoing) => {
    const isForServers = incoming.method === 'POST' || /^\/(settings\.json|content\/)/.test(incoming.url ?? '');
    if (isForServers) respond(server, incoming, outgoing);
    else vite.middlewares(incoming, outgoing);
  });
}
