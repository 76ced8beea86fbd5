import { signal } from '@preact/signals';
import { UserData } from '../../../../wire/records/UserData.ts';
import * as Base62 from '../../Base62.ts';
import * as Config from '../../Config.ts';
import * as Log from '../../Log.ts';
import { ProtoBufStorage } from '../../storage/ProtoBufStorage.ts';
import * as Analytics from '../../tracking/Analytics.ts';
import * as Util from '../../Util/index.ts';
import { checkPrivacyFirstSession, findCountry } from './privacy.ts';

/** Whoever loses the account loses its coins with it, so it is kept twice. */
const FILES = ['user.pb', 'user-copy.pb'];

/** Who the player is. Empty until `init` has loaded it. */
export let userData = UserData.create();
/** Counts on when something about the player has been told. */
export const changes = signal(0);
let isLoaded = false;
/** What the file holds, as text. */
let saved = '';

/** Loads the identity, or makes one. Tells whether the player is new. */
export async function init(): Promise<boolean> {
  if (isLoaded) return false;
  const known = read();
  // The app around the game may have told this before there was an identity.
  const { firebaseAppInstanceId } = userData;
  userData = known ?? newcomer();
  isLoaded = true;
  const [first, copy] = FILES.map((file) => String(new ProtoBufStorage(file).readFile()));
  if (known && first === copy) saved = getText();
  learn({ firebaseAppInstanceId: firebaseAppInstanceId || undefined });
  learnDeviceIds();
  await findCountry();
  if (!known) checkPrivacyFirstSession();
  return !known;
}

function read(): UserData | undefined {
  for (const file of FILES) {
    const storage = new ProtoBufStorage(file);
    // An empty file would read as a record of nobody.
    const known = storage.readFile()?.length ? storage.readRecord(UserData) : undefined;
    if (known) return known;
  }
}

function newcomer(): UserData {
  return UserData.create({
    trackingId: generateTrackingId(),
    applicablePrivacyLaw: 'unknown',
    privacyVersionChecked: '0',
  });
}

/** Up to five characters, a dash, and up to four. */
export function generateTrackingId(): string {
  const part = (length: number) => Base62.fromBase10(Util.getRandomIntInRange(0, 62 ** length - 1));
  return `${part(5)}-${part(4)}`;
}

async function learnDeviceIds(): Promise<void> {
  const ids = [Util.getDeviceId(), Util.getAdvertiserId(), Util.getAdjustId()];
  const [deviceId, advertiserId, adjustId] = await Promise.all(ids);
  learn({
    deviceId: userData.deviceId || deviceId,
    advertiserId: userData.advertiserId || advertiserId,
    adjustId: userData.adjustId || adjustId,
  });
}

/** Takes over what is told about the player, and leaves what isn't. It is on the device before anything else happens. */
export function learn(news: Partial<UserData>): void {
  const told = Object.entries(news).filter(([, value]) => value !== undefined);
  Object.assign(userData, Object.fromEntries(told));
  changes.value = changes.peek() + 1;
  saveData();
  if (isLoaded) setUserConfig();
}

/** Writes the identity, if anything has changed. */
export function saveData(): void {
  const state = getText();
  if (!isLoaded || state === saved) return;
  saved = state;
  for (const file of FILES) write(file, UserData.encode(getRecord()));
}

/** The access token is a secret. It lasts as long as the game runs; then the app around the game has a fresh one. */
const getRecord = (): UserData => ({ ...userData, fbAccessToken: '' });
const getText = () => JSON.stringify(getRecord());

/** On a full device the game goes on, and the next save tries again. */
function write(file: string, bytes: Uint8Array): void {
  new ProtoBufStorage(file).writeFile(bytes).catch((error) => {
    saved = '';
    Analytics.logException(error);
  });
}

/** Tells the core services who the player is. */
function setUserConfig(): void {
  const { qvId, email, trackingId, gameUserInfoHash, created } = userData;
  Config.setUserInfo({
    refId: qvId,
    trackingId,
    infoHash: gameUserInfoHash,
    createdAt: created,
    email: email || userData.chosenEmail,
    name: userData.name || userData.chosenName,
    country: userData.chosenCountry.toLowerCase(),
    // It opens the chat, and is made anew from what chat and game both know instead of being kept.
    chatPassword: [email, Config.gid, created, trackingId, gameUserInfoHash].join(':'),
    fbId: userData.fbid,
    fbAccessToken: userData.fbAccessToken,
    fbPermissions: userData.fbPermissions,
    connectQvIds: userData.connectQvIds.join(),
    connectNetworks: userData.connectNetworks.join(),
  });
}

/** Whether the identity has been loaded. */
export function isUserDataValid(): boolean {
  if (!isLoaded) Log.d('user: data is invalid (not loaded yet)');
  return isLoaded;
}

/** The app around the game has heard from the analytics service. */
export function setFirebaseAppInstanceId(firebaseAppInstanceId: string): void {
  learn({ firebaseAppInstanceId });
}

export const getQvId = () => userData.qvId;
export const getSyncId = () => userData.syncId;
export const getTrackingId = () => userData.trackingId;
export const getAdjustId = () => userData.adjustId;
export const getAdvertiserId = () => userData.advertiserId;
export const getCreated = () => userData.created;
export const getName = () => userData.name;
export const getEmail = () => userData.email;
export const getChosenName = () => userData.chosenName;
export const getChosenEmail = () => userData.chosenEmail;
export const getGameUserInfoHash = () => userData.gameUserInfoHash;
export const getIsPayer = () => userData.isPayer === '1';

/** Whether the player has logged in with the social network. */
export function isLoggedIn(): boolean {
  return userData.fbid !== '';
}

/** Whether it was Apple's login that the player used last. */
export function isLoggedInWithApple(): boolean {
  return userData.loginType === '3';
}

/** Adds to a request what proves the player to other servers; what it has already stays. Gives the same map back. */
export function getGameUserInfoHashParams<T extends Record<string, unknown>>(params: T): T {
  const { qvId: pi, email, created: createdAt, trackingId: tr, gameUserInfoHash: gi } = userData;
  return Object.assign(params, { pi, email, g: `${Config.gid}`, createdAt, tr, gi, ...params });
}
