import type { Heard } from '../../../platform/contractTypes.ts';
import { int, layout, listOf, may, parseJson, parseList, type Section, text } from '../../../platform/record.ts';
import { Contact, ContactList } from '../../../wire/records/ContactList.ts';
import * as Config from '../../core/Config.ts';
import * as Log from '../../core/Log.ts';
import { loginServer } from '../../core/requests/Controller.ts';
import { ProtoBufStorage } from '../../core/storage/ProtoBufStorage.ts';
import * as Util from '../../core/Util/index.ts';
import { writeRecord } from './records.ts';

/* The player's friends from linked social networks. The servers know them, the app around the game wants them. */

const FILE = 'contacts.pb';
const DAY = 86_400;

const friends = listOf(
  layout({
    network: may('ne', int),
    qvId: may('i', text),
    syncId: may('s', text),
    name: may('n', text),
    picId: may('p', text),
    createdAt: may('ca', int),
    lastUpdatedAt: may('l', int),
  }),
);

let contactList = ContactList.create();
let isAsking = false;

export function loadData(): void {
  contactList = new ProtoBufStorage(FILE).readRecord(ContactList) ?? ContactList.create();
}

export function handleNativeCall({ action, userInfo }: Heard<'contacts'>): void {
  if (action === 'setUserConfig') Config.setUserInfo(parseJson(text.read(userInfo)) as Section);
  else if (action === 's') syncContacts();
  else Log.d('contacts: Case of no matches for action');
}

/** Asks for new friends, once a day. */
async function syncContacts(): Promise<void> {
  const isDue = Util.getCurrentTimestamp() - contactList.lastFetchAt >= DAY;
  if (!Config.connectQvIds || !Config.initDone || isAsking || !isDue) return;
  isAsking = true;
  const reply = await loginServer().ask('contacts', 's', getObj());
  isAsking = false;
  Log.d(`contacts: ${reply?.success ? 'done' : 'failed'}`);
  if (!reply?.success) return;
  const added = friends.read(parseList(reply.data?.j));
  contactList.lastFetchAt = Util.getCurrentTimestamp();
  contactList.contacts.push(...added.map((friend) => Contact.create({ ...friend, userQvId: getIdIn(friend.network) })));
  writeRecord(FILE, ContactList, contactList);
  sendDataToGame();
}

/** The player's own id in a network. */
function getIdIn(network: number): string {
  const place = Config.connectNetworks?.split(',').indexOf(`${network}`) ?? -1;
  return Config.connectQvIds?.split(',')[place] ?? '';
}

function getObj(): Section {
  const { email, fbAccessToken, fbId, fbPermissions, infoHash, refId, trackingRefId } = Config;
  const known = contactList.contacts.map(({ qvId: i, name: n, picId: p, network: ne, lastUpdatedAt: l }) => ({
    i,
    n,
    p,
    ne,
    l,
  }));
  const maySeeFriends = fbPermissions?.split(',').some((one) => one === 'user_friend' || one === 'user_friends');
  return {
    qvId: refId,
    email,
    gameId: `${Config.gid}`,
    createdAt: Config.userCreatedAt,
    trackingId: trackingRefId,
    hash: infoHash,
    name: Config.name,
    connectQvIds: Config.connectQvIds,
    fbId,
    fbQvId: Config.getQvIdForNetwork(),
    pi: refId,
    g: `${Config.gid}`,
    tr: trackingRefId,
    gi: infoHash,
    ...(maySeeFriends && { fbAccessToken }),
    ...(known.length > 0 && { contacts: JSON.stringify(known) }),
  };
}

/** The app reads the record by the numbers of its fields. */
function sendDataToGame(): void {
  const { contacts, lastFetchAt } = contactList;
  const numbered = contacts.map((contact) =>
    byNumber([
      contact.userQvId,
      contact.qvId,
      contact.syncId,
      contact.name,
      contact.picId,
      contact.network,
      contact.createdAt,
      contact.lastUpdatedAt,
      contact.lastOnline,
    ]),
  );
  Util.makeNativeCall('contacts', JSON.stringify(byNumber([lastFetchAt, numbered])));
}

function byNumber(values: unknown[]): Section {
  return Object.fromEntries(values.map((value, i) => [i + 1, value]).filter(([, value]) => value));
}
