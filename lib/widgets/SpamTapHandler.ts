import { after, type Stop } from '../../platform/clock.ts';
import { type Screen, screens } from '../game/screens.ts';

/** A screen has just come: a second tap on Back was meant for the one before. */
export let disableTouches = false;
let stopWaiting: Stop | undefined;

export function handleSpamTap(screen: Screen): void {
  if (!screens[screen].isBackSlow) return;
  disableTouches = true;
  // Another such screen may have come a moment ago.
  stopWaiting?.();
  stopWaiting = after(500, () => {
    disableTouches = false;
  });
}
