import { signal } from '@preact/signals';
import { bool, int, layout, soft, text } from '../../../platform/record.ts';
import { StoredRecord } from '../../../platform/StoredRecord.ts';
import * as Config from '../../core/Config.ts';
import { pathOf } from '../../core/storage/FileManager.ts';
import * as Util from '../../core/Util/index.ts';

/*
 * What players have asked for about their own data. The start reads it before anything else may show or send something;
 * the requests themselves load late.
 */

export const YEAR = 365 * 86_400;
const WEEK = 7 * 86_400;

/** The servers say how far a request is: "requested", "processing", "success", or "user-cancelled". Before, it is empty. */
const MyData = layout({
  ticketId: soft('ticketId', text),
  retrievalRequestId: soft('retrievalRequestId', text),
  retrievalRequestStatus: soft('retrievalRequestStatus', text),
  /** In milliseconds since 1970, as the servers write it. */
  retrievalRequestSuccessTime: soft('retrievalRequestSuccessTime', text),
  /** How many copies were asked for in this year, which began with the first. */
  retrievalRequestSuccessCount: soft('retrievalRequestSuccessCount', int),
  /** In seconds since 1970, as are all times that the game notes. */
  firstRetrievalRequestAcceptTime: soft('firstRetrievalRequestAcceptTime', text),
  /** It waits for a ticket. */
  isRetrievalRequestPendingToBeSent: soft('isRetrievalRequestPendingToBeSent', bool),
  deletionRequestId: soft('deletionRequestId', text),
  deletionRequestStatus: soft('deletionRequestStatus', text),
  deletionRequestSuccessTime: soft('deletionRequestSuccessTime', text),
  deletionRequestReceivedTime: soft('deletionRequestReceivedTime', text),
  isDeletionRequestPendingToBeSent: soft('isDeletionRequestPendingToBeSent', bool),
  refIdSha: soft('refIdSha', text),
  isOptedOut: soft('optOut', bool),
  chosenOptOutReason: soft('optReason', text, 'Data privacy issue'),
  isOptOutReasonChosen: soft('optReasonFlag', bool),
  hasReadTerms: soft('readTerms', bool),
  chosenDeleteReason: soft('deleteReason', text, 'Don’t play the game anymore'),
  isDeleteReasonChosen: soft('deleteReasonFlag', bool),
  lastStatusCheckTimestamp: soft('lastStatusCheckTimestamp', int),
});

const record = new StoredRecord(() => pathOf(`${Config.gid}-privacy.json`), MyData);
export const myData = record.data;
/** Counts on whenever something in it has changed. */
export const changes = signal(0);
export const writeJson = () => JSON.stringify(MyData.write(myData));

export function init(): void {
  record.load();
  const { firstRetrievalRequestAcceptTime: first } = myData;
  if (first && Number(first) + YEAR < Util.getCurrentTimestamp()) {
    Object.assign(myData, { firstRetrievalRequestAcceptTime: '', retrievalRequestSuccessCount: 0 });
    savePrivacyData();
  }
}

export function savePrivacyData(): void {
  changes.value++;
  record.save();
}

/** The player has deleted the account on another device. */
export function learnOfDeletion(deletionRequestId: string): void {
  Object.assign(myData, { deletionRequestId, deletionRequestStatus: 'success' });
  savePrivacyData();
}

/** Something waits for the player to have a ticket. */
export function checkIfPrivacyRequestPending(): boolean {
  return myData.isRetrievalRequestPendingToBeSent || myData.isDeletionRequestPendingToBeSent;
}

/**
 * The servers may have a deletion of which the player knows nothing: no answer came, and the game has called it failed, or
 * they have logged in to another account.
 */
export function isDeletionInDoubt(): boolean {
  return myData.deletionRequestReceivedTime !== '' && !shouldAccountLockedBeShown();
}

/** For a week the player may still change their mind. */
export function shouldCancelDeletionOptionBeShown(): boolean {
  const { deletionRequestReceivedTime: since, deletionRequestStatus: status } = myData;
  return status === 'requested' && Util.getCurrentTimestamp() - Number(since) < WEEK;
}

/** There is no playing on with an account that is to be deleted. */
export function shouldAccountLockedBeShown(): boolean {
  return !['', 'user-cancelled'].includes(myData.deletionRequestStatus);
}
