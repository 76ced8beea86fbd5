import { makersGames } from '../wire/makersGames.ts';
import { game } from './client/game.ts';

/* Where the package speaks with servers, and how often. */

export let ENV: 'staging' | 'prod' = 'prod';

const testing = ['stage', 'staging', 'test', 'testing', 'debug', 'dev', 'development'];

/** Takes the game's own word for where it runs. */
export function setEnvironment(word: string): void {
  ENV = testing.includes(word) ? 'staging' : 'prod';
}

export const loginServerRest = () => `${game.settings.restUrl}/login/rest`;
export const vexoServerRest = () => `${game.settings.restUrl}/vexo/rest`;
export const adSignatureLink = () => `${game.settings.restUrl}/skads/sign`;

const content = (path: string) => game.settings.contentUrl + path;
export const xpromoLocalConfigBaseUrl = () => content(`/misc_web_server/configs/xpromo/features/${ENV}/`);
export const xpromoGlobalConfigBaseUrl = () => content(`/misc_web_server/configs/xpromo/quests/${ENV}/`);
/** The quests' texts in other languages, the rules for counting and the look of the quest centre. */
export const questTextsUrl = () => content(`/qv_core_web/vexo/${ENV}/`);
export const questTypeProcessingUrl = () => content(`/qv_core_web/vexo/${ENV}/questTypeProcessing.json`);
export const vexoRuntimesUrl = () => content(`/misc_web_server/configs/${ENV}/runtimes/quests/current/config.json`);
/** Pictures for the wall with the maker's other games. */
export const adwallImagesUrl = () => content('/misc_web_server/quests/images/');
/** Pictures. Those that are being tested are on the spare host. */
export function questsBaseUrl(): string {
  const { contentUrl, spareContentUrl } = game.settings;
  return `${ENV === 'staging' ? spareContentUrl : contentUrl}/misc_web_server/quests/`;
}

/** In seconds. */
export const CONFIGS_FETCH_INTERVAL = 60;
export const runtimeFetchInterval = () => (ENV === 'staging' ? 60 : 3600);
export const dollarSyncInterval = () => (ENV === 'staging' ? 60 : 3600);
export const inGameSyncInterval = () => (ENV === 'staging' ? 60 : 600);
export const crossGameSyncInterval = () => (ENV === 'staging' ? 60 : 180);

/** The maker's games by id: package, address scheme, name, number in the App Store. Runtime values renew them. */
export const qvGamesConfig = new Map<number, readonly string[]>(
  makersGames.map(({ id, app, scheme, name, appStoreId }) => [id, [app, scheme, name, appStoreId]]),
);

/** Under which the attribution service counts what quests and the adwall do for a game. */
export const adjustTrackIds = new Map<number, readonly string[]>(makersGames.map(({ id, trackers }) => [id, trackers]));
