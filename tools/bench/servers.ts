import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { eventsAt } from '../../server/configs/events.ts';
import { GameServer } from '../../server/index.ts';
import * as services from '../../server/services/index.ts';
import { makeKeys } from '../../server/settings.ts';
import { writeCall } from '../../wire/envelope.ts';
import { type Data, sign } from '../../wire/signing.ts';
import { percentile } from './frames.ts';
import type { Row } from './main.ts';

const PLAYERS = 1000;
const WEEKS = 16;
const WEEK = 7 * 86_400_000;

/** Any player's next call, when many have come back week after week. */
export async function servers(): Promise<Row[]> {
  const folder = await mkdtemp(join(tmpdir(), 'bench-'));
  const keys = makeKeys();
  const server = new GameServer({ keys, data: folder });
  const now = Date.now();
  const actions = services as unknown as Record<string, Record<string, (data: Data, server: GameServer) => Data>>;
  const act = ([service, action, data]: Call) => actions[service]?.[action]?.(data, server) ?? {};
  const players: Data[] = [];
  server.tables.transact(() => {
    for (let week = -WEEKS; week < 0; week++) {
      server.now = () => now + week * WEEK;
      for (let i = 0; i < PLAYERS; i++) {
        players[i] ??= identify(act(['user', 'login2', { trackingRefId: `${i}` }]));
        for (const call of callsOf(players[i] ?? {}, server)) act(call);
      }
    }
  });

  server.now = () => now;
  const times: number[] = [];
  for (const player of players.slice(0, 300)) {
    for (const [service, action, data] of callsOf(player, server)) {
      const body = new URLSearchParams({ data: writeCall({ service, action, data: sign(data, keys, 5) }) });
      const request = new Request('http://bench/login/rest', { method: 'POST', body });
      const begin = performance.now();
      await server.fetch(request);
      times.push(performance.now() - begin);
    }
  }
  await rm(folder, { recursive: true });
  return [[`A call to the servers, once ${PLAYERS} players have played for months`, percentile(times, 0.95), 'ms', 2]];
}

type Call = [service: string, action: string, data: Data];

function identify({ user, gi }: Data): Data {
  const [pi, , , , sid] = `${user}`.split('^');
  return { pi, gi, sid };
}

/** What a game asks in a week: of each kind once. */
function callsOf(player: Data, server: GameServer): Call[] {
  const second = server.second();
  const enter = (type: 'tournament' | 'race', bucket: string): Call => {
    const [{ id }] = eventsAt(type, second);
    const data = { ...player, eventId: `${id}`, bucket, userId: player.sid, score: '40', gameSpecificData: '{}' };
    return ['leagues', 'fetch', data];
  };
  const words = Array.from({ length: 30 }, (_, i) => `${player.sid}:puzzle:clear:${i}::::::100:${second}::`);
  return [
    [
      'game',
      'sg',
      { ...player, tr: player.sid, lrts: second, ls: 0, pc: `${second % 2000}`, dcq: `1:${second % 2000}` },
    ],
    enter('tournament', 'we'),
    enter('race', 'rr'),
    ['track', 'sync', { rid: player.sid, tr: words.map((row) => `${row}^`).join('') }],
  ];
}
