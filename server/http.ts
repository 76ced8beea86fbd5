import { createServer, type IncomingMessage, type Server, type ServerResponse } from 'node:http';
import { Readable } from 'node:stream';
import type { ReadableStream } from 'node:stream/web';
import type { GameServer } from './index.ts';

/** Gives the server a port; 0 chooses a free one. Rejects when the port is taken. */
export function listen(server: GameServer, port: number): Promise<Server> {
  const http = createServer((incoming, outgoing) => respond(server, incoming, outgoing));
  return new Promise((resolve, reject) => {
    http.once('error', reject);
    http.listen(port, () => resolve(http));
  });
}

export async function respond(server: GameServer, incoming: IncomingMessage, outgoing: ServerResponse): Promise<void> {
  try {
    const response = await server.fetch(requestOf(incoming));
    outgoing.writeHead(response.status, Object.fromEntries(response.headers));
    outgoing.end(new Uint8Array(await response.arrayBuffer()));
  } catch (error) {
    console.error(error);
    outgoing.writeHead(500).end();
  }
}

function requestOf(incoming: IncomingMessage): Request {
  const { method, headers } = incoming;
  const hasBody = method !== 'GET' && method !== 'HEAD';
  return new Request(new URL(incoming.url ?? '/', `http://${headers.host}`), {
    method,
    headers: headers as Record<string, string>,
    ...(hasBody && { body: Readable.toWeb(incoming) as ReadableStream, duplex: 'half' }),
  });
}
