import { now } from '../../../platform/clock.ts';
import * as frame from '../../../platform/frame.ts';
import * as TrackUtil from '../../game/TrackUtil/index.ts';
import * as FtueController from './FtueController.ts';
import { measurings } from './panes.ts';

/* What the player does with the view of the tutorial's step. */

/** In milliseconds, until the step can be seen: as long as its shade comes in. */
const COMING = 490;

export function touchCard(touch: PointerEvent): void {
  trackTouch('card_tap', touch);
}

/** Whatever has moved the control or taken it away, nobody stays locked in: the light follows, or the step ends. */
export function touchShade(touch: PointerEvent): void {
  trackTouch('overlay_tap', touch);
  // The step comes by itself, maybe just before a finger that was on its way to a letter.
  if (now() - FtueController.shownAt <= COMING) return;
  if (FtueController.getStepOnScreen()?.card?.mayClose) close('outside_close');
  else if (FtueController.ftueIconKey.peek()?.element.peek() === null) FtueController.hideFtue(true);
  measurings.value++;
}

export function close(way: 'close' | 'outside_close'): void {
  track(way);
  FtueController.hideFtue(false, { omitTracking: true });
}

function trackTouch(what: string, { clientX, clientY }: PointerEvent): void {
  const { x, y } = frame.pointAt(clientX, clientY);
  track(what, String(Math.trunc(x)), String(Math.trunc(y)));
}

function track(action: string, genus?: string, species?: string): void {
  const step = FtueController.getStepOnScreen();
  if (step) TrackUtil.sendDialogTracking(step.tracking, action, genus, species);
}
