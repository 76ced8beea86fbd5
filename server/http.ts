import { createServer, type IncomingMessage, type Server, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import type { GameServer } from './index.ts';

/** In bytes. A photo for the support is the largest thing that games send. */
const MOST = 4 * 2 ** 20;

/** Nobody has to look into it: the request was wrong. */
class Refused extends Error {
  constructor(readonly status: 400 | 413) {
    super();
  }
}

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
    outgoing.statusCode = response.status;
    outgoing.setHeaders(response.headers).end(new Uint8Array(await response.arrayBuffer()));
  } catch (error) {
    // The phone has gone away in the middle of its request.
    if (incoming.errored) return;
    const isRefused = error instanceof Refused;
    if (!isRefused) console.error(error);
    // What else comes of a body that is too large is not waited for.
    outgoing.writeHead(isRefused ? error.status : 500, { connection: 'close' }).end();
  }
}

async function requestOf(incoming: IncomingMessage): Promise<Request> {
  const { method = 'GET', headers, url = '/' } = incoming;
  const body = method === 'POST' ? await bodyOf(incoming) : undefined;
  try {
    const address = new URL(url, `http://${headers.host}`);
    decodeURIComponent(address.pathname);
    return new Request(address, { method, body, headers: headers as HeadersInit });
  } catch {
    throw new Refused(400);
  }
}

async function bodyOf(incoming: IncomingMessage): Promise<Buffer<ArrayBuffer>> {
  const parts: Buffer[] = [];
  let size = 0;
  for await (const part of incoming.iterator({ destroyOnReturn: false })) {
    size += part.length;
    if (size > MOST) throw new Refused(413);
    parts.push(part);
  }
  return Buffer.concat(parts);
}
