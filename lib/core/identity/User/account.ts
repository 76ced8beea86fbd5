import { signal } from '@preact/signals';
import { now } from '../../../../platform/clock.ts';
import { layout, may, must, text } from '../../../../platform/record.ts';
import * as AdMonetization from '../../../../taviq/AdMonetization.ts';
import type { UserData } from '../../../../wire/records/UserData.ts';
import { above } from '../../above.ts';
import * as Config from '../../Config.ts';
import * as GameEconomy from '../../GameEconomy/index.ts';
import * as GameSync from '../../GameSync/index.ts';
import * as Log from '../../Log.ts';
import { Controller } from '../../requests/Controller.ts';
import type { JsonResponse } from '../../requests/JsonResponse.ts';
import * as Settings from '../../Settings.ts';
import * as steps from '../../steps.ts';
import * as Analytics from '../../tracking/Analytics.ts';
import * as Track from '../../tracking/Track/index.ts';
import * as Util from '../../Util/index.ts';
import * as FacebookController from '../FacebookController.ts';
import { generateTrackingId, isLoggedIn, learn, userData } from './record.ts';

/** 1 is the social network, 2 is Apple. */
type Network = 0 | 1 | 2;

const loginReply = layout({
  user: must('user', text),
  xpromoId: must('xid', text),
  gpsid: must('gpsid', text),
  xpromoHash: must('xh', text),
  gameUserInfoHash: must('gi', text),
  /** Empty, unless the login has found an account that the player had before. */
  olderHash: must('agi', text),
  olderUser: may('additionalUser', text),
});

/** A login has made or changed the account: the game's state is synced as soon as the experiments are settled. */
export const shouldForceSyncGameObj = signal(false);

/** How many requests wait for their answer. Meanwhile no login begins. */
let requestsInProgress = 0;
/** The network that the login on its way is for. */
let syncingForNetwork: Network = 0;
/** The player logs in with a network only once, so it is told again until the servers have answered. */
let newNetwork: Network = 0;

/** Logs the player in. Where there is an account already, only when forced or after a social login. */
export function syncToServer(force: boolean, network: Network): void {
  newNetwork = network || newNetwork;
  if (requestsInProgress > 0 || !Util.isOnline()) {
    Log.d('user: not syncing - offline or waiting for a reply');
    return;
  }
  if (!userData.trackingId) {
    learn({ trackingId: generateTrackingId() });
    Track.trackCounter('debug', 'regerate_tracking_id');
  }
  if (userData.qvId && !force && !newNetwork) return;
  syncingForNetwork = newNetwork;
  request('login2', { fbAccessToken: userData.fbAccessToken });
}

/** In milliseconds. So often the servers are asked what has become of an account that they don't know. */
const PATIENCE = 60_000;
let renewAgainAt = 0;

/**
 * The servers know the account no more. They give the game another one, or say that its player wanted it deleted. Whoever
 * has logged in may have a new one by now, on another device: the login leads there.
 */
export function renewAccount(): void {
  if (now() < renewAgainAt) return;
  const isFirst = renewAgainAt === 0;
  renewAgainAt = now() + PATIENCE;
  if (isFirst && isLoggedIn()) FacebookController.tellAgain();
  else syncToServer(true, 0);
}

/** The player has bought something. */
export function setIsPayer(): void {
  learn({ isPayer: '1' });
  if (!userData.payerStatusSynced) request('markPayer2');
}

/** What the player typed into the contact form. */
export function updateNameEmail(name: string, email?: string): void {
  learn({ chosenName: name, chosenEmail: email });
  request('updateChosen2');
}

async function request(action: string, more = {}): Promise<void> {
  requestsInProgress += 1;
  await send(action, more);
  requestsInProgress -= 1;
}

async function send(action: string, more = {}): Promise<void> {
  const loginId = new Controller(`${Settings.get().restUrl}/id/login`);
  const reply = await loginId.ask('user', action, { ...getUserObj(), ...more });
  if (reply) steps.run(() => respHandler(reply));
}

function getUserObj() {
  const { fbbid, appleUserId, loginType } = userData;
  return {
    refId: userData.qvId,
    trackingRefId: userData.trackingId,
    xpromoId: userData.xpromoId,
    syncId: userData.syncId,
    gpsid: userData.gpsid,
    name: userData.name,
    email: userData.email,
    gender: userData.gender,
    fbid: userData.fbid,
    fbbid,
    created: userData.created,
    createdAt: userData.created,
    lastUpdate: userData.lastUpdate,
    gi: userData.gameUserInfoHash,
    xh: userData.xpromoHash,
    deviceId: userData.deviceId,
    advertiserId: userData.advertiserId,
    adjustId: userData.adjustId,
    isPayer: userData.isPayer,
    payerStatusSynced: userData.payerStatusSynced,
    chosenName: userData.chosenName,
    chosenEmail: userData.chosenEmail,
    trackerToken: userData.trackerToken,
    gid: `${Config.gid}`,
    cli: `${Config.trackingClient}`,
    appleid: appleUserId,
    lt: loginType,
    uid: loginType === '3' ? appleUserId : loginType === '1' ? fbbid : '',
  };
}

type Data = Record<string, string>;

/** What the servers say about the player. An incomplete reply throws, and changes nothing. */
const replies = new Map<string, (data: Data) => unknown>([
  ['save', takeLogin],
  ['markPayer2', () => learn({ payerStatusSynced: '1' })],
  [
    'dailyPing2',
    ({ adjId, gi, xh, user }) => {
      learn({ adjustId: adjId, gameUserInfoHash: gi, xpromoHash: xh, ...(user && readAccount(user)) });
    },
  ],
  [
    'privacy',
    ({ p, v, country }) => {
      learn({ applicablePrivacyLaw: p, privacyVersionChecked: v, ipCountryCode: country });
      AdMonetization.route({ action: 'flutterGameCall', method: 'checkMediationConsent' });
    },
  ],
]);

export function respHandler({ success, action, data = {} }: JsonResponse): unknown {
  if (action === 'save' && newNetwork === syncingForNetwork) newNetwork = 0;
  if (success) return replies.get(action)?.(data);
  if (data.deletion) {
    renewAgainAt = Number.POSITIVE_INFINITY;
    above.handleDeletion(data.deletion);
  } else Log.d(`user: refused ${action}`);
}

function takeLogin(data: Data): unknown {
  const { user, olderUser, olderHash, ...ids } = loginReply.read(data);
  const account = readAccount(user);
  const older = olderHash ? { ...readAccount(olderUser), gameUserInfoHash: olderHash } : undefined;
  const isNew = userData.qvId !== account.qvId;
  const network = syncingForNetwork;

  const enter = () => {
    learn({ ...ids, ...account, ...older });
    if (network) link(network);

    if (older) send('updateSyncId', { oldSyncId: account.syncId, newSyncId: older.syncId });
    if (isNew) introduce();
    if (older || isNew) shouldForceSyncGameObj.value = true;
    if (older || isNew || network === 1) above.handleUserResponseActions(Boolean(older), isNew);
  };

  if (!userData.qvId || !isNew || older) return enter();
  // It begins with nothing: what the player has goes there. That is kept first, or a game that ended in between would take
  // over the empty wallet.
  GameSync.beginAgain(account.syncId);
  return GameEconomy.tellAll().then((isKept) => isKept && enter());
}

/** An account as the servers write it. */
function readAccount(text: string) {
  const fields = text.split('^');
  if (fields.length < 13) throw new TypeError(`user: not enough fields when loading from server: ${fields.length}`);
  const [qvId, created, lastUpdate, isPayer, syncId, , , email, chosenEmail, name, chosenName, gender, dob] = fields;
  const payer: Partial<UserData> = isPayer === '1' ? { isPayer, payerStatusSynced: '1' } : {};
  return { qvId, created, lastUpdate, syncId, email, chosenEmail, name, chosenName, gender, dob, ...payer };
}

/** Whether the servers know the account's login with a network. */
export function isLinked(): boolean {
  return userData.connectQvIds.includes(userData.qvId);
}

function link(network: Network): void {
  const { qvId, connectQvIds, connectNetworks } = userData;
  if (isLinked()) return;
  learn({ connectQvIds: [...connectQvIds, qvId], connectNetworks: [...connectNetworks, network] });
}

/** The servers have a new player: this is the device. */
async function introduce(): Promise<void> {
  Analytics.setDeviceInfo();
  Analytics.setUserId();
  Track.checkAndRetryDauMapping();
  const [os, width, height, country, model] = await Promise.all([
    Util.getOsVersion(),
    Util.getDeviceWidth(),
    Util.getDeviceHeight(),
    Util.getCountry(),
    Util.getDeviceModel(),
  ]);
  Track.trackCounter('device', os, `${width}`, `${height}`, country, model);
}
