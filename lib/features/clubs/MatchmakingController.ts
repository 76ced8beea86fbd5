import { signal } from '@preact/signals';
import type { Matchmaking } from '../../../platform/contract.ts';
import type { FieldsOf, Said } from '../../../platform/contractTypes.ts';
import {
  int,
  layout,
  listOf,
  mapOf,
  may,
  type Of,
  orText,
  parseList,
  real,
  type Section,
  text,
} from '../../../platform/record.ts';
import { type Match, MatchList, MatchType } from '../../../wire/records/MatchType.ts';
import * as Config from '../../core/Config.ts';
import * as Log from '../../core/Log.ts';
import { chatServer } from '../../core/requests/Controller.ts';
import { ProtoBufStorage } from '../../core/storage/ProtoBufStorage.ts';
import { StringStorage } from '../../core/storage/StringStorage.ts';
import * as Util from '../../core/Util/index.ts';
import { writeRecord } from './records.ts';
import * as TeamMatchmaking from './TeamMatchmaking.ts';

/*
 * Finds candidates that may suit the player, for each kind of match: clubs are the only one so far. They come from the
 * servers, and from lists by groups ("keys") where the app has such files. It also configures each kind.
 */

const FILE = 'Matchmaking.pb';

const configLayout = layout({
  /** The groups. */
  keys: may('keys', listOf(text)),
  /** Where to look when there are still too few, in this order. */
  fallbackKeysSequence: may('fallbackKeysSequence', listOf(text)),
  /** How much of the list comes from each group, 1 being all of it. */
  keysDist: may('keysDist', mapOf(real)),
  /** Bounds and weights by which a candidate gets its group. */
  scoresRange: may('scoresRange', listOf(int)),
  scoresMultiplier: may('scoresMultiplier', listOf(real)),
  maxMatches: may('maxMatches', int),
  minMatches: may('minMatches', int),
  /** What knows about this kind, by name. */
  addMatchFunc: may('addMatchFunc', text),
  matchDetailsFunc: may('matchDetailsFunc', text),
} satisfies FieldsOf<Matchmaking>);
export type MatchmakingConfig = Of<typeof configLayout>;

const entryLayout = layout({ matchId: may('m', text), matchmakingKey: may('k', text), matchInfo: may('i', text) });
const entries = listOf(entryLayout);

const message = layout({
  action: may('action', text),
  numMatchmaking: may('numMatchmaking', orText(int)),
  matchmakingConfig: may('matchmakingConfig', text),
} satisfies FieldsOf<Said<'matchmaking'>>);

/** Whether a candidate is one for this player. */
const addMatchFuncs: Record<string, (match: Match) => boolean> = {
  ADD_TEAM_IN_MATCH: (match) => TeamMatchmaking.addTeamInMatchmakingList(match),
};
/** What the player has to offer to others. */
const matchDetailsFuncs: Record<string, (config: MatchmakingConfig) => Match | undefined> = {
  GET_TEAM_MATCH_DETAILS: (config) => TeamMatchmaking.getTeamDetailsForMatchmaking(config),
};

let matchType = MatchType.create();
/** By the number of the kind. */
let configs: readonly MatchmakingConfig[] = [];
/** What the servers last answered for each kind. */
const matchesFromGlobal = new Map<number, readonly Match[]>();
/** The app's lists by group, once they have been read. */
const localLists = new Map<string, readonly Match[]>();
/** Counts on when there are other candidates. */
export const changes = signal(0);

export function loadData(): void {
  matchType = new ProtoBufStorage(FILE).readRecord(MatchType) ?? MatchType.create();
}

export function handleNativeCall(json: Section): void {
  const { action, numMatchmaking, matchmakingConfig } = message.read(json);
  if (action !== 'smi') {
    Log.d('matchmaking: Case of no matches for action');
    return;
  }
  configs = parseList(matchmakingConfig).slice(0, numMatchmaking).map(configLayout.read);
}

export function getMatchmakingList(typeId: number): readonly Match[] {
  return matchType.matchLists[typeId]?.matches ?? [];
}

/** Whether the servers have said who there is, maybe nobody. */
export function hasGlobalMatches(typeId: number): boolean {
  return matchesFromGlobal.has(typeId);
}

/** Asks the servers for candidates, and makes a new list. Until it is there, and without an answer, the old one stays. */
export function refreshMatchmakingList(typeId: number): void {
  matchesFromGlobal.delete(typeId);
  refresh(typeId);
}

/** Where the app's own lists have too few, the servers come first. */
function refresh(typeId: number): void {
  const config = configs[typeId];
  if (!config) return;
  const missing = config.minMatches - config.keys.reduce((sum, key) => sum + getLocalList(key).length, 0);
  const global = matchesFromGlobal.get(typeId);
  if (missing > 0 && !global) {
    getGlobalMatches(typeId, missing);
    return;
  }
  const chosen = choose(config, global ?? [], missing);
  const { matchLists } = matchType;
  for (let id = matchLists.length; id <= typeId; id++) matchLists.push(MatchList.create());
  const matches = chosen.length > 0 ? chosen : [...getMatchmakingList(typeId)];
  matchLists[typeId] = { lastRefreshAt: Util.getCurrentTimestamp(), matches };
  writeRecord(FILE, MatchType, matchType);
  changes.value++;
}

/** So many from the servers, then each group's share, and from the fallbacks what is still missing. */
function choose(config: MatchmakingConfig, global: readonly Match[], fromGlobal: number): Match[] {
  const { fallbackKeysSequence, keys, keysDist, maxMatches, minMatches } = config;
  const fits = addMatchFuncs[config.addMatchFunc] ?? (() => true);
  const taken = new Map<string, Match>();
  const take = (from: readonly Match[], count: number, most: number) => {
    const before = taken.size;
    for (const match of from) {
      if (taken.size >= Math.min(before + count, most)) return;
      if (!taken.has(match.matchId) && fits(match)) taken.set(match.matchId, match);
    }
  };
  take(global, fromGlobal, maxMatches);
  for (const key of keys) {
    take(Util.shuffled(getLocalList(key)), Math.round(maxMatches * (keysDist[key] ?? 0)), maxMatches);
  }
  for (const key of fallbackKeysSequence) take(getLocalList(key), minMatches, minMatches);
  return Util.shuffled(taken.values());
}

function getLocalList(key: string): readonly Match[] {
  const list = localLists.get(key) ?? readEntries(new StringStorage(`/matchmaking/${key}.json`).readFile());
  localLists.set(key, list);
  return list;
}

const readEntries = (json: string | undefined): Match[] => entries.read(parseList(json));

async function getGlobalMatches(typeId: number, count: number): Promise<void> {
  const data = { gameId: `${Config.gid}`, matchTypeId: `${typeId}`, numMatches: `${count}` };
  const reply = await chatServer().ask('matchmaking', 'ggm', data);
  // Whoever waits asks again. What comes after the first answer would move the clubs under the player's finger.
  if (!reply?.success || matchesFromGlobal.has(typeId)) return;
  // An empty answer is one, too.
  matchesFromGlobal.set(typeId, readEntries(reply.data?.m));
  refresh(typeId);
}

/** Lets others find what the player has to offer. */
export function updateInGlobalMatches(typeId: number): void {
  const config = configs[typeId];
  const match = config && matchDetailsFuncs[config.matchDetailsFunc]?.(config);
  if (!match?.matchId || !match.matchmakingKey || !match.matchInfo) return;
  chatServer().ask('matchmaking', 'ugm', { gameId: `${Config.gid}`, ...match, matchTypeId: `${typeId}` });
}
