import { writeCall } from '../../wire/envelope.ts';
import { type Data, sign } from '../../wire/signing.ts';
import type { GameServer } from '../index.ts';
import { makeKeys } from '../settings.ts';

export const origin = 'http://game.test';
export const keys = makeKeys();

/** Asks "service/action" as a game does. */
export async function call(server: GameServer, name: string, data: Data) {
  const [service = '', action = ''] = name.split('/');
  const text = writeCall({ service, action, data: sign({ ...data }, keys, 5) });
  return (await post(server, { data: text })).json();
}

export function post(server: GameServer, form: Record<string, string>): Promise<Response> {
  return server.fetch(new Request(`${origin}/login/rest`, { method: 'POST', body: new URLSearchParams(form) }));
}

/** Gives a new player with a phone of their own an account, and answers what proves who they are. */
export async function join(server: GameServer, name: string, trackingRefId = name) {
  const { d } = await call(server, 'user/login2', { trackingRefId, deviceId: name });
  const [pi, , , , sid] = d.user.split('^');
  return { pi, gi: d.gi, sid };
}
