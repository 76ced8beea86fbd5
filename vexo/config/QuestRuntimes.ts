import type { Section } from '../../platform/record.ts';
import { game } from '../client/game.ts';
import * as RemoteRuntimesController from '../controllers/RemoteRuntimesController.ts';
import { state } from '../state.ts';
import * as VexoConstants from '../VexoConstants.ts';
import { callFeature, getCurrentTimestamp, safeInt } from '../VexoUtils/index.ts';
import { getDefaults } from './runtimeDefaults.ts';
import { readValue, valuesOf } from './runtimeValues.ts';

/*
 * The values by which the servers tune quests and promotions. What the game decides goes first, then what the servers have
 * last sent, then what is built in.
 */

/** What the game has decided, from the first time on that somebody asked. */
const decided = new Map<string, unknown>();

/** A list's item is asked for by its place, a list among others by its name. Undefined where there is none. */
export function getRuntime(name: string, index?: number | string): unknown {
  const data = state.player?.questRuntimesData;
  if (!data) return undefined;
  const own = decided.get(name) ?? readValue(RemoteRuntimesController.getRuntime(name));
  if (own) decided.set(name, own);
  if (own && (index === undefined || Array.isArray(own))) return itemOf(own, index);
  if (Object.hasOwn(data.questRuntimes, name)) return itemOf(data.questRuntimes[name], index);
  const value = getDefaults()[name];
  return index === undefined || Array.isArray(value) ? itemOf(value, index) : undefined;
}

function itemOf(value: unknown, index?: number | string): unknown {
  if (index === undefined) return value;
  if (typeof value === 'string') return value[Number(index)];
  return typeof value === 'object' && value && Object.hasOwn(value, index) ? (value as Section)[index] : undefined;
}

/** The player's file is read. */
export function initialize(): void {
  const data = state.player?.questRuntimesData;
  if (!data) return;
  data.questRuntimes = valuesOf(Object.entries(data.questRuntimes));
  updateGames();
  tellGame(data.questRuntimes);
}

/** Takes what the servers have sent: "r" are the values, as "name,value;name,value", and "l" is when they changed. */
export function handleFetch({ r, l }: Section): void {
  const { player } = state;
  const data = player?.questRuntimesData;
  if (!data || typeof r !== 'string' || !r) return;
  player.lastRuntimeUpdate = safeInt(l);
  data.questRuntimes = valuesOf(entriesIn(r));
  if (!data.lastRuntimeResetTimestamp) {
    data.lastRuntimeResetTimestamp = getCurrentTimestamp();
    data.oldQuestRuntimes = data.questRuntimes;
  }
  updateGames();
  game.save();
  tellGame(data.questRuntimes);
}

/** "27$name" is for that game alone, and "name_i" for iPhones. */
function entriesIn(text: string): [string, string][] {
  const { gameId, clientId } = state.init;
  const entries = text.split(';').flatMap((entry): [string, string][] => {
    const [name = '', value] = entry.split(',');
    if (value === undefined) return [];
    const [game, own] = name.split('$');
    if (own === undefined) return [[name, value]];
    return game === `${gameId}` ? [[own, value]] : [];
  });
  if (clientId !== 1) return entries;
  const forIPhones = entries.filter(([name]) => name.endsWith('_i'));
  return [...entries, ...forIPhones.map(([name, value]): [string, string] => [name.slice(0, -2), value])];
}

/** The servers know of games that are newer than this one. */
function updateGames(): void {
  const trackers = getRuntime('adjtk');
  const games = getRuntime('psgid');
  if (typeof trackers !== 'string' || typeof games !== 'string') return;
  for (const [id, tokens] of byGame(trackers)) VexoConstants.adjustTrackIds.set(id, tokens);
  const appStoreIds = new Map(byGame(getRuntime('iobdl')));
  for (const [id, game] of byGame(games)) {
    const appStoreId = appStoreIds.get(id)?.[0] ?? VexoConstants.qvGamesConfig.get(id)?.[3] ?? '';
    VexoConstants.qvGamesConfig.set(id, [...game, appStoreId]);
  }
}

/** "41|first|second^42|first" */
function byGame(text: unknown): [number, string[]][] {
  if (typeof text !== 'string' || !text.includes('|')) return [];
  return text
    .split('^')
    .map((entry): [number, string[]] => {
      const [id, ...values] = entry.split('|');
      return [safeInt(id), values];
    })
    .filter(([id]) => id > 0);
}

function tellGame(runtimes: Section): void {
  callFeature('questRuntimes', 'initialise', { runtimesString: JSON.stringify({ ...getDefaults(), ...runtimes }) });
}
