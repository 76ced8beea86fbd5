import { wait } from '../../../../platform/clock.ts';
import type { Heard } from '../../../../platform/contractTypes.ts';
import * as preferences from '../../../../platform/preferences.ts';
import { isMap, parseJson, type Section } from '../../../../platform/record.ts';
import { playerHash } from '../../../../wire/playerHash.ts';
import { wishes } from '../../../../wire/support.ts';
import * as Log from '../../../core/Log.ts';
import { loginServer } from '../../../core/requests/Controller.ts';
import type { JsonResponse } from '../../../core/requests/JsonResponse.ts';
import * as Settings from '../../../core/Settings.ts';
import * as Util from '../../../core/Util/index.ts';
import { isInView, isPlayerBusy } from '../../attention.ts';
import * as CCPAAccountLockedPopup from '../../settings/CCPAAccountLockedPopup.ts';
import * as HelpBot from '../bot/HelpBot/index.ts';
import * as HelpCenter from '../HelpCenter.ts';
import {
  checkIfPrivacyRequestPending,
  isDeletionInDoubt,
  myData,
  savePrivacyData,
  shouldAccountLockedBeShown,
  writeJson,
} from '../MyDataApp.ts';
import { whoAsks } from '../support.ts';

/*
 * Asks the servers for a copy of the player's data, for its deletion, or to leave it there after all. Copies and deletions
 * belong to a ticket of the support, where somebody looks after them: without one, they wait for it.
 */

const HOUR = 3600;
/** The network keeps nothing back for longer. */
const LATE = 600;

type RequestType = 'data_request' | 'data_deletion';

/** What may wait for a ticket. Players ask for it in the game's own words, or by what its button says. */
const creations = {
  createDataRetrievalRequest: {
    type: 'data_request',
    flag: 'isRetrievalRequestPendingToBeSent',
    words: [wishes.copy],
  },
  createDataDeletionRequest: {
    type: 'data_deletion',
    flag: 'isDeletionRequestPendingToBeSent',
    words: [wishes.deletion, 'Delete my Account'],
  },
} as const;
type Creation = keyof typeof creations;

const isCreation = (action: string): action is Creation => Object.hasOwn(creations, action);
const isPending = (action: Creation) => myData[creations[action].flag];
const getPending = () => Object.keys(creations).filter(isCreation).filter(isPending);

/** Here stands the wish that the game has called failed. */
const FAILED = 'failedWish';

const noteFailure = (action: Creation | '') => preferences.set(FAILED, action);

/** The answer to a new ticket sends what waits for one, and isn't to send these again. */
const underWay = new Set<string>();

export async function sendDataPrivacyRequest(action: string, requestType: RequestType): Promise<void> {
  if (isCreation(action)) {
    if (!checkAndSetUserTicketIdIfAvailable(action) || underWay.has(action)) return;
    underWay.add(action);
  }
  const { ticketId: ticket_id, deletionRequestId, retrievalRequestId } = myData;
  const rqid = requestType === 'data_request' ? retrievalRequestId : deletionRequestId;
  const more = { ticket_id, version: '1', rt: requestType, ...(!isCreation(action) && { rqid }) };
  const reply = await ask(action, more);
  underWay.delete(action);
  // Without an answer, the servers may have it all the same. For a copy, the next start asks again. A deletion has failed
  // as far as the player knows: it is never sent again by itself, and where it has arrived, they must hear so.
  if (isCreation(action)) myData[creations[action].flag] = !reply && requestType === 'data_request';
  if (!reply && action === 'createDataDeletionRequest') {
    // The next look at open requests, within half a minute, may tell already.
    Object.assign(myData, { deletionRequestReceivedTime: now(), lastStatusCheckTimestamp: 0 });
  }
  savePrivacyData();
  if (isCreation(action)) noteFailure(reply?.success ? '' : action);
  // What the player wishes isn't to be lost without a word.
  const isWish = action !== 'getStatusForRequestID';
  if (!reply?.success && isWish) Util.showToast('Unable to complete action. Please try again in some time.');
}

/**
 * Tells whether the request can go out. Otherwise it waits for the player's first ticket. In either case, a game that is
 * killed before the answer asks again.
 */
function checkAndSetUserTicketIdIfAvailable(action: Creation): boolean {
  const ticketId = HelpBot.freshdeskTicketInfo?.ticketId;
  if (ticketId) myData.ticketId = `${ticketId}`;
  myData[creations[action].flag] = true;
  savePrivacyData();
  return Boolean(ticketId);
}

/** There is a ticket now. */
export function processPendingRequest(): void {
  for (const action of getPending()) sendDataPrivacyRequest(action, creations[action].type);
}

/** The ticket can't be had. */
export function failPendingRequest(): void {
  for (const action of getPending()) noteFailure(action);
  resetPrivacyRequestPending();
}

/** A wish that has failed comes back with its words, if they are what the player sends next. Tells whether it does. */
export function retryFailedRequest(message: string): boolean {
  const action = preferences.get(FAILED) ?? '';
  if (!isCreation(action)) return false;
  noteFailure('');
  const { type, words } = creations[action];
  const said = message.trim().toLowerCase();
  const isMeant = words.some((beginning) => said.startsWith(beginning.toLowerCase()));
  if (isMeant) sendDataPrivacyRequest(action, type);
  return isMeant;
}

/** The player has turned back before there was a ticket. */
export function resetPrivacyRequestPending(): void {
  if (!checkIfPrivacyRequestPending()) return;
  myData.isRetrievalRequestPendingToBeSent = false;
  myData.isDeletionRequestPendingToBeSent = false;
  savePrivacyData();
}

/** A deletion was called failed: where the servers have it all the same, the player hears so at once. */
export async function settleDeletion(): Promise<void> {
  if (!isDeletionInDoubt()) return;
  await ask('getUserOpenRequests', { rt: 'data_deletion' });
  tellOfDeletion();
}

async function tellOfDeletion(): Promise<void> {
  while (isPlayerBusy()) await wait(200);
  if (shouldAccountLockedBeShown()) CCPAAccountLockedPopup.show();
}

/** Asks for the player who plays now. */
async function ask(action: string, more: Section): Promise<JsonResponse | undefined> {
  const { refId, gid, qvid: pi, gameInfoHash: gi, trackingRefId: tr, createdAt, chosenEmail, email } = await whoAsks();
  myData.refIdSha = playerHash(refId, Settings.get());
  const about = { rid: refId, gid, g: gid, pi, gi, tr, createdAt, chosenEmail, email, hash: myData.refIdSha };
  const reply = await loginServer().ask('data_privacy', action, { ...about, ...more });
  if (reply) respHandler(reply);
  return reply;
}

function respHandler({ success, action, data = {} }: JsonResponse): void {
  const { deletionRequestStatus, retrievalRequestStatus } = myData;
  if (success) replies[action]?.(data);
  savePrivacyData();
  HelpCenter.myDataResponseCallbacks(deletionRequestStatus, retrievalRequestStatus);
  Util.makeNativeCall('data_privacy', writeJson());
}

const now = () => `${Util.getCurrentTimestamp()}`;

const replies: Record<string, (data: Record<string, string>) => void> = {
  createDataRetrievalRequest({ uuid }) {
    if (!uuid) return;
    Object.assign(myData, { retrievalRequestId: uuid, retrievalRequestStatus: 'requested' });
    myData.retrievalRequestSuccessCount += 1;
    if (myData.retrievalRequestSuccessCount === 1) myData.firstRetrievalRequestAcceptTime = now();
    HelpBot.tell(
      'Thank you for contacting us. We have received your request and generating the data file for download. It normally takes a few hours and  in some cases a few days.We will notify you once the download is ready.',
    );
  },
  createDataDeletionRequest({ uuid }) {
    if (!uuid) return;
    // An attempt that has failed may have been days ago.
    if (isDeletionInDoubt()) myData.deletionRequestReceivedTime = '';
    Object.assign(myData, { deletionRequestId: uuid, deletionRequestStatus: 'requested' });
    myData.deletionRequestReceivedTime ||= now();
    HelpBot.tell(
      'We have received your request and the account will be deleted on 7th day. \nYou can cancel account deletion request within 7 days.',
    );
    // Whoever has left the conversation, or been away since, doesn't read it there.
    if (!isInView('/helpChatScreen')) tellOfDeletion();
  },
  cancelDataDeletionRequest({ uuid }) {
    if (!uuid) return;
    Object.assign(myData, {
      deletionRequestId: uuid,
      deletionRequestStatus: 'user-cancelled',
      deletionRequestReceivedTime: '',
    });
  },
  getUserOpenRequests({ d }) {
    if (!d || !isDeletionInDoubt()) return;
    const rqid = readOpenRequest(d);
    if (rqid) {
      Object.assign(myData, { deletionRequestId: rqid, deletionRequestStatus: 'requested' });
      noteFailure('');
    }
    // It may still be on its way. A clock that was set back since doesn't tell.
    else if (Math.abs(Number(now()) - Number(myData.deletionRequestReceivedTime)) > LATE) {
      myData.deletionRequestReceivedTime = '';
    }
  },
  getStatusForRequestID({ d }) {
    const { requestType, status = '', ua } = Object(parseJson(d));
    const isDone = status === 'success';
    if (requestType === 'data_request') {
      myData.retrievalRequestStatus = `${status}`;
      if (isDone) myData.retrievalRequestSuccessTime = `${ua}`;
    } else if (requestType === 'data_deletion') {
      // An answer from before the player turned back would lock the account again.
      if (status === 'requested' && myData.deletionRequestStatus === 'user-cancelled') return;
      myData.deletionRequestStatus = `${status}`;
      if (isDone) myData.deletionRequestSuccessTime = `${ua}`;
    }
  },
};

/** Each half minute: asks once an hour how far an open request is. */
export function checkAndtriggerStatusUpdateForDataPrivacyRequests(): void {
  if (Math.abs(Util.getCurrentTimestamp() - myData.lastStatusCheckTimestamp) < HOUR) return;
  myData.lastStatusCheckTimestamp = Util.getCurrentTimestamp();
  checkAndUpdateDataRequestStatus();
}

function checkAndUpdateDataRequestStatus(): void {
  const isOpen = (status: string) => !['', 'success'].includes(status);
  if (isDeletionInDoubt()) settleDeletion();
  else if (isOpen(myData.retrievalRequestStatus)) sendDataPrivacyRequest('getStatusForRequestID', 'data_request');
  else if (isOpen(myData.deletionRequestStatus)) sendDataPrivacyRequest('getStatusForRequestID', 'data_deletion');
}

/** The app around the game has a word with it about the player's data. */
export function handleNativeCall({ action, refId, gid }: Heard<'data_privacy'>): void {
  if (action === 'sendCancelDeletionRequest') sendDataPrivacyRequest('cancelDataDeletionRequest', 'data_deletion');
  else if (action === 'updateDataRequestStatus') checkAndUpdateDataRequestStatus();
  else if (action === 'checkAndSendCancelDeletionRequestOnLogin') {
    checkForPendingDeletionRequestsOnLogin(`${refId}`, `${gid}`);
  } else Log.d('data_privacy: Case of no matches for action');
}

/** Whoever logs in to an account that was to be deleted wants to keep it. */
async function checkForPendingDeletionRequestsOnLogin(rid: string, gid: string): Promise<void> {
  // What still waits, or has failed, was asked for by whoever played before.
  resetPrivacyRequestPending();
  noteFailure('');
  // Until the servers have answered, nobody knows whether this account is to be deleted.
  myData.deletionRequestReceivedTime ||= now();
  savePrivacyData();
  const about = { rid, gid, rt: 'data_deletion', hash: playerHash(rid, Settings.get()) };
  const reply = await ask('getUserOpenRequests', about);
  const rqid = readOpenRequest(reply?.data?.d);
  if (reply?.success && rqid) await ask('cancelDataDeletionRequest', { ...about, rqid });
  tellOfDeletion();
}

/** The first deletion that can still be cancelled. */
function readOpenRequest(json?: string): string | undefined {
  const requests = parseJson(json);
  const open = Array.isArray(requests) ? requests.find(isMap) : undefined;
  return open && `${open.rqid}`;
}
