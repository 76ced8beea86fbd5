import { signal } from '@preact/signals';
import type { PlayerInfo } from '../../platform/contract.ts';
import type { PictureName } from '../../platform/pictures.ts';
import { isMap, parseJson } from '../../platform/record.ts';
import * as Log from './Log.ts';

type Text = string | null;
type Int = number | null;

/** Whether the app is the whole game, or a module that a native game opens by route. */
export const isFlutterGame = signal(false);

export let refId: Text = null;
export let flutterGameShortName: Text = '';
export let trackingRefId: Text = null;
/** The game's number. */
export let gid: Int = null;
/** The platform: 0 is Android, 1 is iOS. */
export let trackingClient: Int = null;
export let theme: Text = null;
export let infoHash: Text = null;
/** In seconds since 1970. */
export let userCreatedAt: Text = null;
export let email: Text = null;
export let name: Text = null;
export let userName: Text = null;
export let country: Text = null;
export let picId: Text = null;
export let network: Int = null;
export let score: Int = null;
export let chatPassword: Text = null;
export let fbId: Text = null;
export let fbAccessToken: Text = null;
export let fbPermissions: Text = null;
/** The accounts of linked networks, and these networks: two lists with commas, in the same order. */
export let connectQvIds: Text = null;
export let connectNetworks: Text = null;
const connectNetworkMap = new Map<string, string>();

export let initDone = false;
/** What the app around the game tells the screen that it opens, as JSON. */
export let triggerParams: string | null = null;

const textKeys = [
  'refId',
  'flutterGameShortName',
  'trackingId',
  'theme',
  'infoHash',
  'createdAt',
  'email',
  'name',
  'userName',
  'country',
  'picId',
  'chatPassword',
  'fbId',
  'fbAccessToken',
  'fbPermissions',
  'connectQvIds',
  'connectNetworks',
] as const satisfies (keyof PlayerInfo)[];
const intKeys = ['gid', 'trackingClient', 'network', 'score'] as const satisfies (keyof PlayerInfo)[];

type UserInfo = { [Key in (typeof textKeys)[number]]?: Text } & { [Key in (typeof intKeys)[number]]?: Int };

/** Takes over what the map says about the player: a key that is missing changes nothing, an empty one clears. */
export function setUserInfo(info: UserInfo | Record<string, unknown>): void {
  if (!initDone && !isFlutterGame.peek()) Log.e('config: init not done when setting user info');
  checkTypes(info);
  ({
    refId = refId,
    flutterGameShortName = flutterGameShortName,
    trackingId: trackingRefId = trackingRefId,
    gid = gid,
    trackingClient = trackingClient,
    theme = theme,
    infoHash = infoHash,
    createdAt: userCreatedAt = userCreatedAt,
    email = email,
    name = name,
    userName = userName,
    country = country,
    picId = picId,
    network = network,
    score = score,
    chatPassword = chatPassword,
    fbId = fbId,
    fbAccessToken = fbAccessToken,
    fbPermissions = fbPermissions,
    connectQvIds = connectQvIds,
    connectNetworks = connectNetworks,
  } = info);
  linkNetworks();
}

/** The app around the game sends such maps too. What else they hold doesn't matter. */
function checkTypes(info: Record<string, unknown>): asserts info is UserInfo {
  for (const key of textKeys) {
    if (typeof (info[key] ?? '') !== 'string') throw new TypeError(`user info: "${key}" is not a text`);
  }
  for (const key of intKeys) {
    if (!Number.isInteger(info[key] ?? 0)) throw new TypeError(`user info: "${key}" is not a whole number`);
  }
}

function linkNetworks(): void {
  if (!connectQvIds || !connectNetworks) return;
  const ids = connectQvIds.split(',');
  connectNetworks.split(',').forEach((number, i) => {
    const id = ids[i];
    if (id !== undefined) connectNetworkMap.set(number, id);
  });
}

/** The account that is linked to the social network. */
export function getQvIdForNetwork(): string {
  return connectNetworkMap.get('1') ?? '';
}

/** What a message that opens a route says about player and game. */
interface RouteConfig {
  refId: string;
  trackingRefId: string;
  gameId: string;
  client: string;
  theme: string;
}

/** What the message leaves out stays as it is. */
export function init(config: RouteConfig, message: string): void {
  const [gameId, client] = [wholeNumber(config.gameId), wholeNumber(config.client)];
  refId = config.refId || (refId ?? '');
  trackingRefId = config.trackingRefId || (trackingRefId ?? '');
  gid = gameId === -1 ? (gid ?? -1) : gameId;
  trackingClient = client === -1 ? (trackingClient ?? -1) : client;
  theme = config.theme || (theme ?? '');
  triggerParams = message;
  initDone = true;
  initGameUserInfoHashParams(message);
}

function wholeNumber(text: string): number {
  if (!/^-?\d+$/.test(text)) throw new TypeError('config: not a whole number');
  return Number(text);
}

function initGameUserInfoHashParams(message: string): void {
  const params = parseJson(message);
  if (!isMap(params)) throw new TypeError('config: not a map');
  const { pi: refId, email, createdAt, tr: trackingId, gi: infoHash } = params;
  setUserInfo({ refId, email, createdAt, trackingId, infoHash });
}

interface Theme {
  button: string;
  background?: PictureName;
}

const themes = new Map<Text, Theme>([
  ['green', { button: '#4caf50' }],
  ['darkBlue', { button: '#004282' }],
  ['lightBlue', { button: '#42c8f5' }],
  ['glade', { button: '#7956b4', background: 'Curiosity.jpg' }],
  ['purple', { button: '#632aae' }],
]);

function look(): Theme {
  return themes.get(theme) ?? { button: '#2196f3', background: 'Curiosity.jpg' };
}

export function getPrimaryButtonColor(): string {
  return look().button;
}

/** The picture behind the help and consent screens, where the theme has one. */
export function getBgForGame(): PictureName | undefined {
  return look().background;
}
