import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { eventsAt } from '../../server/configs/events.ts';
import { GameServer } from '../../server/index.ts';
import * as services from '../../server/services/index.ts';
import { call, keys } from '../../server/testing/callServer.ts';
import { percentile } from './frames.ts';
import type { Row } from './main.ts';

type Data = Record<string, unknown>;
type Call = [action: string, data: Data];

const PLAYERS = 1000;
/** Players in a club of their own. */
const CLUB = 20;
const WEEKS = 10;
const WEEK = 7 * 86_400_000;

/** Any player's next call, when many have come back week after week. */
export async function servers(): Promise<Row[]> {
  const folder = await mkdtemp(join(tmpdir(), 'bench-'));
  const server = new GameServer({ keys, data: folder });
  const now = Date.now();
  const players = server.tables.transact(() => playFor(WEEKS, server, now));

  server.now = () => now;
  const times: number[] = [];
  for (const player of players.slice(0, 300)) {
    for (const [action, data] of callsOf(player, server)) {
      const begin = performance.now();
      await call(server, action, data);
      times.push(performance.now() - begin);
    }
  }
  await rm(folder, { recursive: true });
  return [[`A call to the servers, once ${PLAYERS} players have played for months`, percentile(times, 0.95), 'ms', 2]];
}

/** Everything in one transaction, since nobody waits for an answer. */
function playFor(weeks: number, server: GameServer, end: number): Data[] {
  const actions = services as unknown as Record<string, Record<string, (data: Data, server: GameServer) => Data>>;
  const act = (name: string, data: Data): Data => {
    const [service = '', action = ''] = name.split('/');
    return actions[service]?.[action]?.(data, server) ?? {};
  };
  const players: Data[] = [];
  let clubId: unknown;
  server.now = () => end - weeks * WEEK;
  for (let i = 0; i < PLAYERS; i++) {
    const { user, gi } = act('user/login2', { trackingRefId: `${i}` });
    const [pi, , , , sid] = `${user}`.split('^');
    const me = { refId: pi, hash: gi, userName: `Player ${i}`, picId: 'profile_image_1.png' };
    if (i % CLUB === 0) clubId = act('team/ct', { ...me, name: `Club ${i}`, joinType: '1' }).id;
    else act('team/jt', { ...me, teamId: clubId });
    players.push({ pi, gi, sid, ...me, clubId, teamId: clubId });
  }
  for (let week = weeks; week > 0; week--) {
    server.now = () => end - week * WEEK + 1000;
    for (const player of players) for (const [name, data] of callsOf(player, server)) act(name, data);
  }
  return players;
}

/** What a game asks in a week: of each kind once. */
function callsOf(player: Data, server: GameServer): Call[] {
  const second = server.second();
  const enter = (type: 'tournament' | 'race', bucket: string): Call[] => {
    const [{ id, isLeftOut }] = eventsAt(type, second);
    const data = { ...player, eventId: `${id}`, bucket, userId: player.sid, score: '40', gameSpecificData: '{}' };
    return isLeftOut ? [] : [['leagues/fetch', data]];
  };
  const rows = Array.from({ length: 30 }, (_, i) => `${player.sid}:puzzle:clear:${i}:::::100:${second}:::^`);
  const progress = { pc: `${second % 2000}`, dcq: `1:${second % 2000}` };
  return [
    ['game/sg', { ...player, tr: player.sid, lrts: second, ls: 0, ...progress }],
    ...enter('tournament', 'we'),
    ...enter('race', 'rr'),
    ['track/sync', { rid: player.sid, tr: rows.join('') }],
    ['team/st', { ...player, teamMembers: '[]' }],
    ['chat/write', { ...player, device: 'phone', number: second, text: 'hello' }],
    ['chat/read', { ...player, after: undefined }],
  ];
}
