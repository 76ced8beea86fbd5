import { createServer } from 'vite';
import { respond } from '../server/http.ts';
import { isTaken, openServer, port } from './server.ts';

/** Serves the game from its sources, next to its servers: what is saved in the editor is there at once. */
export async function main(): Promise<void> {
  const server = openServer('.');
  const vite = await createServer({
    server: { port, strictPort: true, host: true },
    plugins: [
      {
        name: 'game-servers',
        configureServer({ middlewares }) {
          middlewares.use((incoming, outgoing, next) => {
            const isForServers = incoming.method === 'POST' || /^\/(settings\.json|content\/)/.test(incoming.url ?? '');
            if (isForServers) respond(server, incoming, outgoing);
            else next();
          });
        },
      },
    ],
  });
  await vite.listen().catch(isTaken);
  vite.printUrls();
}
