import type { Action, FieldsOf, Said } from '../../../platform/contractTypes.ts';
import { bool, layout, may, optional, type Section, text } from '../../../platform/record.ts';
import * as User from '../../core/identity/User/index.ts';
import * as Track from '../../core/tracking/Track/index.ts';
import * as Util from '../../core/Util/index.ts';
import * as GameController from '../GameController/index.ts';

/* What only this game says to the app around it, and how it is known there. */

/** Whether the player refuses adverts by interest; unknown until the app has told. */
export let isLimitTracking: boolean | undefined;

/** Asks the app for something. */
export function makeGameSpecificNativeCall(a: Action<'gameSpecific'>): Promise<unknown> {
  return Util.makeNativeCall('gameSpecific', { a });
}

const deviceIds = layout({
  advertiserId: may('advertiserId', optional(text)),
  isLimitAdTracking: may('isLimitAdTracking', optional(bool)),
  deviceId: may('deviceId', optional(text)),
} satisfies FieldsOf<Said<'native'>>);

/** The app tells the ids by which the player's device is known. */
export function takeDeviceIds(message: Section): void {
  const { advertiserId, isLimitAdTracking, deviceId } = deviceIds.read(message);
  const { puzzleData } = GameController;
  if (advertiserId !== undefined) Util.advertiserId.value = puzzleData.advertiserId = advertiserId;
  if (isLimitAdTracking !== undefined) isLimitTracking = puzzleData.limitAdTracking = isLimitAdTracking;
  if (deviceId !== undefined) Util.deviceId.value = deviceId;
  if (User.isUserDataValid()) {
    User.learn({ advertiserId: advertiserId || undefined, deviceId: deviceId || undefined });
  }
  Util.checkAndCallVexoInit();
  Track.trackCounterImmediate('limit_ad_tracking', '', String(isLimitTracking ?? null));
}
