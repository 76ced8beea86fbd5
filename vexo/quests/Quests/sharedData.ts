import { isMap, parseJson } from '../../../platform/record.ts';
import * as QuestRuntimes from '../../config/QuestRuntimes.ts';
import { state } from '../../state.ts';
import * as VexoUtils from '../../VexoUtils/index.ts';
import { assignOptimizedAdvertiserId, getOptimizedAdvertiserId } from './advertiser.ts';
import { isConfigLoaded } from './configuration.ts';
import { updateAllQuests } from './counting.ts';
import { mergeCrossGameProgress } from './crossGameSync.ts';
import { lastGameOpenTimeStamp } from './player.ts';
import { getEncodedProgress } from './progressText.ts';

/*
 * What the maker's games on one device tell each other, by way of the app around them and without any server: how far
 * cross-game quests are, and a few facts of each game's player.
 */

/** Places in a game's facts. Those of other games are texts. */
const CREATED = 3;
const LEVEL = 5;
const ADVERTISER = 6;

/** The others have been heard in this run. Whoever speaks before that could overwrite what they have written. */
let isHeard = false;

export function isDataShared(): boolean {
  return isHeard;
}

export function shareDataBetweenGames(): void {
  const { player } = state;
  if (!player || !isHeard || !isConfigLoaded()) return;
  VexoUtils.makePlatformCall('shareDataBetweenGames', {
    crossGameProgress: getEncodedProgress(player.crossGameProgress),
    allGamesData: encodeAllGameData(),
  });
}

/** Asks the app for what the others have told. Its answer comes as a message of its own. */
export async function getSharedDataFromNative(): Promise<void> {
  const { player, init } = state;
  if (!player?.questRuntimesData || !isConfigLoaded()) return;
  const listOf = (name: string, key: string) => {
    const value = QuestRuntimes.getRuntime(name);
    const list = isMap(value) && value[key];
    return Array.isArray(list) ? list.join(',') : '';
  };
  const games =
    init.clientId === 1
      ? { iosGameIds: listOf('iogid', 'gameids') }
      : { androidBundleIds: listOf('adbdl', 'bundles'), androidGameIds: listOf('adgid', 'gameids') };
  await VexoUtils.makePlatformCall('gettingSharedData', games);
}

export function processSharedData(text: string): void {
  const told = parseJson(text);
  if (!state.player || !isConfigLoaded() || !isMap(told)) return;
  isHeard = true;
  if (typeof told.allGamesData === 'string') setAllGamesData(told.allGamesData);
  if (typeof told.crossGameProgress === 'string') mergeCrossGameProgress(told.crossGameProgress, { isShared: true });
  updateAllQuests();
}

/** The facts of all games, as one text: "27:…_41:…_". */
export function encodeAllGameData(): string {
  const { player, init, game } = state;
  if (!player) return '';
  const facts = [
    init.gameId,
    init.refId,
    init.build,
    game?.userCreatedTimestamp ?? 0,
    lastGameOpenTimeStamp,
    game?.currentUserLevel ?? 0,
    getOptimizedAdvertiserId(),
    game?.coins ?? 0,
    game?.isPayer ? 1 : 0,
    game?.fbConnected ? 1 : 0,
  ];
  keepFacts(facts);
  const games = [...player.allGamesDataMap.values()];
  return games.map((game) => `${game.join(':')}_`).join('');
}

/** The player has been in a game since the earliest moment that it ever told, and on the highest level. */
function keepFacts(facts: unknown[]): void {
  const games = state.player?.allGamesDataMap;
  const id = `${facts[0]}`;
  const known = games?.get(id);
  if (known && known.length > CREATED) {
    const [before, now] = [known, facts].map((some) => some.map(VexoUtils.safeInt));
    facts[CREATED] = Math.min(before[CREATED] ?? 0, now[CREATED] ?? 0);
    facts[LEVEL] = Math.max(before[LEVEL] ?? 0, now[LEVEL] ?? 0);
  }
  games?.set(id, facts);
}

export function setAllGamesData(text: string): void {
  const { player, init } = state;
  if (!player) return;
  const games = text
    .split('_')
    .map((game) => game.split(':'))
    .filter((facts) => facts.length > CREATED);
  for (const facts of games) keepFacts(facts);
  const [first] = games
    .filter(([, , , , , , id = '']) => VexoUtils.isValidXpromoId(id, init.clientId))
    .sort((a, b) => VexoUtils.safeInt(a[CREATED]) - VexoUtils.safeInt(b[CREATED]));
  assignOptimizedAdvertiserId(first?.[ADVERTISER]);
  if (text) shareAllGamesDataToCocos();
}

function shareAllGamesDataToCocos(): void {
  const games = Object.fromEntries(state.player?.allGamesDataMap ?? []);
  VexoUtils.callGame('setAllGamesDataMap', { allGamesDataMap: JSON.stringify(games) });
}
