import { readAsset } from '../../../platform/assets.ts';
import { anything, listOf } from '../../../platform/record.ts';
import * as AdwallFactory from '../../promotion/AdwallFactory.ts';
import * as BotsRaw from '../../promotion/BotsRaw.ts';
import * as FriendsRaw from '../../promotion/FriendsRaw.ts';
import { state } from '../../state.ts';
import { findInstalledGames } from '../../VexoUtils/index.ts';
import { attempt, useSaved } from './saved.ts';

/* Who else plays, and which of the maker's other games. */

const list = listOf(anything);

/** The game keeps the player's friends in a file. */
export function updateFriendsData(): void {
  FriendsRaw.loadFriendsData([]);
  useSaved('friends.json', 'friends_fail', (text) => FriendsRaw.loadFriendsData(list.read(JSON.parse(text))));
}

/** They stand in for friends whom the player doesn't have. */
export async function loadBots(): Promise<void> {
  const text = await readAsset('assets/vexo/botsData.json');
  attempt('bots_data_fail', () => BotsRaw.loadBotsData(list.read(JSON.parse(`${text}`))));
}

/** Asks the app which of the games that the adwall shows are on this device. */
export async function updateInstalledAppsList(): Promise<void> {
  const quests = AdwallFactory.getAdwallQuests();
  const bundleIds = quests.map(({ params }) => params.get('appPkg'));
  if (quests.length === 0 || bundleIds.includes(undefined)) return;
  const gameIds = quests.map(({ gameHosted }) => gameHosted);
  state.installedApps = (await findInstalledGames(bundleIds, gameIds)) ?? state.installedApps;
}
