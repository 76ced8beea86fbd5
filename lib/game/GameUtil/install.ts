import * as User from '../../core/identity/User/index.ts';
import * as Log from '../../core/Log.ts';
import * as Track from '../../core/tracking/Track/index.ts';
import * as Util from '../../core/Util/index.ts';
import * as GameController from '../GameController/index.ts';
import { setFirebaseAnalyticsTrackingId } from './analytics.ts';
import { triggerEvents } from './milestones.ts';

/** The game was installed just now. */
export let isFirstLaunch = false;

export function firstLaunch(): void {
  isFirstLaunch = true;
  GameController.puzzleData.installTime = Util.getCurrentTimestamp();
  triggerEvents('install_launch');
  setFirebaseAnalyticsTrackingId();
}

/** Tells the attribution service of a new player, once before there is an account and once for each account. */
export function trackInstallEvent(number: 1 | 2): void {
  const { adjustInstallEventsTriggered: told } = GameController.puzzleData;
  const [refid, syncId, eventName] = [User.getTrackingId(), User.getSyncId(), `custom_install_${number}`];
  if (told[syncId]) {
    Track.trackCounterImmediate('adjust_event', eventName, 'already_triggered');
    Log.d('adjust install event already triggered for this sync id');
    return;
  }
  Util.makeNativeCall('gameSpecific', { a: 'adjustCustomInstall', refid, syncId, eventName });
  Track.trackCounterImmediate('adjust_event', eventName);
  told[syncId] = true;
}
