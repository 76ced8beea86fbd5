import { signal } from '@preact/signals';
import { afterFrame } from '../../../../platform/clock.ts';
import { easeInOut, easeOutBack } from '../../../../platform/motion/curves.ts';
import { moves } from '../../../../platform/motion/moves.ts';
import { Timeline } from '../../../../platform/motion/Timeline.ts';
import { Owner } from '../../../../platform/Owner.ts';
import type { Ref } from '../../../../platform/refs.ts';
import * as SoundController from '../../../game/SoundController.ts';
import * as TrackUtil from '../../../game/TrackUtil/index.ts';
import type { DCLandingState } from '../landing/DCLandingState.ts';

/** One piece of news about the streak, from its appearance to the player's answer. */
export class OverlayState extends Owner {
  /** Moments count from its appearance. */
  readonly scene = new Timeline(this);
  private readonly exit = this.controller(165);
  /** The player has answered: all that could be touched is done with. */
  readonly isAnswered = signal(false);

  constructor(
    readonly page: DCLandingState,
    private readonly name: string,
  ) {
    super();
    this.scene.cue(165, () => SoundController.playSound('progress_bar.mp3'));
    this.track('view');
    this.own(afterFrame(() => this.scene.play()));
  }

  track(action: string): void {
    TrackUtil.sendDCDialogTracking(this.name, action);
  }

  /** Lets all that it says fade. */
  async leave(): Promise<void> {
    this.isAnswered.value = true;
    this.page.isBlurred.value = false;
    await this.exit.forward();
  }

  readonly presence = moves({ opacity: () => 1 - easeInOut(this.exit.value) });

  appears(start: number): Ref {
    const opacity = this.scene.move({ [start]: 0, [start + 165]: 1 });
    return moves({ opacity: () => opacity.value });
  }

  popsUp(start: number): Ref {
    const size = this.scene.move({ [start]: 0, [start + 415]: 1 }, easeOutBack);
    return moves({ scale: () => size.value });
  }
}
