import type { Data } from '../../wire/signing.ts';
import { COINS_PER_DOLLAR } from '../configs/quests.ts';
import { type GameServer, Refusal } from '../index.ts';
import { playerOf } from '../players.ts';

/** What games have told last of their player's quests, as they sent it. */
interface Copy {
  /** Another one after each change. */
  stamp: number;
  texts: Record<string, string>;
}

const copiesOf = (server: GameServer) => server.table<Copy>('quests');
/** By "copy/device", the last change that a device knows of. */
const knownOf = (server: GameServer) => server.table<number>('knownQuests');

/** Tells how many coins a dollar is worth. */
export function getDollar() {
  return { d: `${COINS_PER_DOLLAR}` };
}

export function getInGameProgress(data: Data, server: GameServer) {
  const copy = read(inGame(data, server), data, server);
  return { q: JSON.stringify(copy ? { l: copy.stamp, q: copy.texts.progress } : {}) };
}

export function updateInGameProgress(data: Data, server: GameServer) {
  return write(inGame(data, server), ['progress'], data, server);
}

export function getCrossGameProgress(data: Data, server: GameServer) {
  const copy = read(crossGame(data, server), data, server);
  if (!copy) return { q: '{}' };
  const { progress, progressDecompressed, allGamesData } = copy.texts;
  return { q: JSON.stringify({ l: copy.stamp, q: progress, d: progressDecompressed, agd: allGamesData }) };
}

export function updateCrossGameProgress(data: Data, server: GameServer) {
  return write(crossGame(data, server), ['progress', 'progressDecompressed', 'allGamesData'], data, server);
}

function inGame(data: Data, server: GameServer): string {
  const { syncId, joined } = playerOf(server, data.pi, data.gi);
  if (syncId !== data.refId) throw new Refusal();
  return `${data.gid} ${joined ?? syncId}`;
}

/** All of the maker's games on a device share one copy. Whose device that is counts when its player wants to be forgotten. */
function crossGame(data: Data, server: GameServer): string {
  const { qvId } = playerOf(server, data.pi, data.gi);
  const copy = `device ${data.advertiserId}`.slice(0, 100);
  server.table<string>('questDevices').set(`${qvId}/${copy}`, copy);
  return copy;
}

function read(id: string, { tr }: Data, server: GameServer): Copy | undefined {
  const copy = copiesOf(server).get(id);
  if (copy) knownOf(server).set(`${id}/${tr}`, copy.stamp);
  return copy;
}

/** Refuses what doesn't build on the newest copy: what another device has claimed would be lost, and paid again. */
function write(id: string, names: string[], data: Data, server: GameServer) {
  const { stamp } = copiesOf(server).get(id) ?? { stamp: 0 };
  if (stamp > (knownOf(server).get(`${id}/${data.tr}`) ?? 0)) throw new Refusal();
  const next = Math.max(stamp + 1, server.second());
  const texts = Object.fromEntries(names.map((name) => [name, `${data[name] ?? ''}`]));
  copiesOf(server).set(id, { stamp: next, texts });
  knownOf(server).set(`${id}/${data.tr}`, next);
  return {};
}
