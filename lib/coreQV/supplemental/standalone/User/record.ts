import { create } from '@bufbuild/protobuf';
import { UserDataSchema } from '../../../../../wire/records/gen/UserData_pb.ts';

/** Empty until `init` has loaded it. */
export const userData = create(UserDataSchema);

/** Loads the identity, or makes one. Tells whether the player is new. */
export async function init(): Promise<boolean> {
  return false;
}

/** Whether the identity has been loaded. */
export function isUserDataValid(): boolean {
  return false;
}

export function saveData(): void {}

export const getQvId = () => userData.qvId;
export const getSyncId = () => userData.syncId;
export const getTrackingId = () => userData.trackingId;
export const getAdjustId = () => userData.adjustId;
export const getAdvertiserId = () => userData.advertiserId;
export const getFirebaseAppInstanceId = () => userData.firebaseAppInstanceId;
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

/** Adds to a request what proves the player to other servers; what it has already stays. Gives the same map back. */
export function getGameUserInfoHashParams<T extends Record<string, unknown>>(params: T): T {
  return params;
}

export function setFirebaseAppInstanceId(_id: string): void {}
