import * as TrackUtil from '../../../game/TrackUtil/index.ts';
import * as Toaster from '../../../widgets/Toaster.ts';
import { checkAndShowToaster } from '../../puzzle/gameScreen/toasts.ts';
import { getIsEventStartedOnClient, hasReachedTarget, isRunning, riverRaceEventObj } from './event.ts';
import { isExpiringEvent } from './expiry.ts';
import { isTargetReached, totalWheelsToCollect } from './settings.ts';

/* Toasts over the puzzle: one when others take the places that pay, and one at the end. */

/** How the rows call them. The first three say how many places are gone. */
const toasts = ['', 'first_spot', 'second_spot', 'third_spot', 'event_end'] as const;
const eventEnd = 4;

/** Both by their place in the list. */
let toasterToBeShown = 0;
let toasterLastSurfaced = 0;

export function forgetToasts(): void {
  toasterToBeShown = 0;
  toasterLastSurfaced = 0;
}

/** The others have come further. A player who is at the finish needn't hurry any more. */
export function checkAndSetPositionGoneToasterToBeShown(): void {
  if (!isRunning()) return;
  const leaders = [...riverRaceEventObj.leaderboardData.lbUsersMap.values()].slice(0, 3);
  const lost = leaders.filter(({ score }) => isTargetReached(score)).length;
  toasterToBeShown = !hasReachedTarget() && lost > toasterLastSurfaced ? lost : 0;
  if (shouldSurfaceAnyToaster()) checkAndShowToaster();
}

export function announceEnd(): void {
  if (toasterLastSurfaced === eventEnd) return;
  toasterToBeShown = eventEnd;
  checkAndShowToaster();
}

export function shouldSurfaceAnyToaster(): boolean {
  // After the end, nobody needs to hurry.
  const isOfUse = toasterToBeShown === eventEnd ? getIsEventStartedOnClient() : isRunning();
  return toasterToBeShown > 0 && isOfUse && !isExpiringEvent;
}

/** The toaster is free. */
export function showRiverRaceToaster(): void {
  toasterLastSurfaced = toasterToBeShown;
  toasterToBeShown = 0;
  Toaster.show({ image: 'icon_wheel_2.png', text: textOf(toasterLastSurfaced), isFromRace: true });
  TrackUtil.sendPuzzleTracking('toaster', 'river_race', toasts[toasterLastSurfaced]);
}

function textOf(toast: number): string {
  const finish = `${totalWheelsToCollect}${Toaster.IMAGE}`;
  if (toast === 1) return `Top spot is gone! Hurry to ${finish} to\nclaim the remaining treasures!`;
  if (toast === 2) return `2nd spot is gone! But the race for\n3rd spot is still on. Hurry to ${finish}!`;
  if (toast === 3) return '3rd spot is gone, But the race is still\non! Choose to be fast or last!';
  return hasReachedTarget() ? 'River race has ended.' : 'The event has ended. Better luck next\ntime.';
}
