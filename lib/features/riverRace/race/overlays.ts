import { signal } from '@preact/signals';
import * as navigation from '../../../../platform/navigation/index.ts';
import * as TrackUtil from '../../../game/TrackUtil/index.ts';
import * as FramesLogic from '../../collection/FramesLogic/index.ts';
import * as RiverRaceChangeNotifiers from '../RiverRaceChangeNotifiers.ts';
import { trackingCallback } from './event.ts';
import { state } from './state.ts';

/* What celebrates a season frame, above whatever is on the screen. */

const open = new Map<string, navigation.Handle>();

interface SeasonBestOptions {
  /** When it has gone, unless it has led to the collection. */
  closeCallback?: () => void;
  /** The frame stays where it is: the player's card wears it already. */
  dontPlayFrameFly?: boolean;
}

export function playFrameGrantOverlayAnimation(): void {
  play('FrameCollectionOverlay');
}

export function playSeasonBestOverlayAnimation(options: SeasonBestOptions = {}): void {
  play('SeasonBestFrameOverlay', options);
}

/** One at a time of each kind. The view is given a way to remove itself. */
function play(view: navigation.ViewName, options: SeasonBestOptions = {}): void {
  if (open.get(view)?.isOpen) return;
  const isLeaving = signal(false);
  const props = {
    ...options,
    onLeave: () => {
      isLeaving.value = true;
    },
    remove: () => overlay.close(),
  };
  const overlay: navigation.Handle = navigation.showDialog({
    view,
    props,
    duration: 0,
    // What waits below it goes on only when its own buttons end it.
    onBack: () => false,
    // The frame flies to a card that is seen clearly.
    blursBelow: () => !isLeaving.value,
  });
  open.set(view, overlay);
  trackFrameAnimation('view');
  // The player must not be held on the screen by something that can't be loaded, or that they didn't wait for.
  const { closeCallback = RiverRaceChangeNotifiers.playPlayerCardScaleAnimation } = options;
  overlay.closed.then(() => isLeaving.peek() || closeCallback());
  navigation.preload(view).catch(props.remove);
}

export function trackFrameAnimation(action: string): void {
  const frame = FramesLogic.getBestFrameCollectedIdForSeasonId(state.lastSeasonIdPlayed);
  const details = `${frame}_${state.isLastRiverRaceOfTheSeason}`;
  trackingCallback('frame_animation', action, details, TrackUtil.getCurrentScreenTracking());
}
