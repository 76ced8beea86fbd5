import { createServer, type IncomingMessage, type Server, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import type { GameServer } from './index.ts';

/** Resolves with the address. Port 0 chooses a free one; a taken port rejects. */
export function listen(http: Server, port: number): Promise<string> {
  return new Promise((resolve, reject) => {
    http.once('error', reject);
    http.listen(port, () => resolve(`http://localhost:${(http.address() as AddressInfo).port}`));
  });
}

/** Serves the built game and its servers on one origin. */
export function serveBuilt(server: GameServer): Server {
  return createServer((incoming, outgoing) => respond(server, incoming, outgoing));
}

export async function respond(server: GameServer, incoming: IncomingMessage, outgoing: ServerResponse): Promise<void> {
  try {
    const response = await server.fetch(await requestOf(incoming));
    outgoing.writeHead(response.status, Object.fromEntries(response.headers));
    outgoing.end(new Uint8Array(await response.arrayBuffer()));
  } catch (error) {
    console.error(error);
    outgoing.writeHead(500).end();
  }
}

async function requestOf(incoming: IncomingMessage): Promise<Request> {
  const { method = 'GET', headers, url = '/' } = incoming;
  const body = method === 'POST' ? Buffer.concat(await incoming.toArray()) : undefined;
  return new Request(new URL(url, `http://${headers.host}`), { method, body, headers: headers as HeadersInit });
}
