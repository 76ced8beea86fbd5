import { afterFrame } from '../../../platform/clock.ts';
import { easeOutBack, linear } from '../../../platform/motion/curves.ts';
import { moves } from '../../../platform/motion/moves.ts';
import { Timeline } from '../../../platform/motion/Timeline.ts';
import { Owner } from '../../../platform/Owner.ts';
import { Player } from '../../../platform/vector/Player.ts';
import * as SoundController from '../../game/SoundController.ts';
import * as TrackUtil from '../../game/TrackUtil/index.ts';
import * as StampCollectionController from './StampCollectionController/index.ts';

export class SetCompletionState extends Owner {
  private readonly timeline = new Timeline(this);
  private readonly exit = this.controller(160);
  readonly confetti = [new Player(), new Player()];
  readonly setId;
  private hasChosen = false;

  constructor(setName: string) {
    super();
    this.setId = `${StampCollectionController.getSetIdForSetName(setName)}`;
    this.timeline.cue(650, () => {
      for (const player of this.confetti) player.play('Collection_Confetti');
      SoundController.playSound('set_completion.mp3');
    });
    this.own(afterFrame(() => this.timeline.play()));
  }

  readonly all = moves({ opacity: () => 1 - this.exit.value });
  readonly banner = this.grow(0);
  readonly name = this.grow(50);
  readonly panel = this.grow(100);
  readonly firstButton = this.grow(1540);
  readonly secondButton = this.grow(1590);
  /** Sets down the stamp that has completed the set. */
  readonly newest = this.land();

  private grow(start: number) {
    const size = this.timeline.move({ [start]: 0, [start + 420]: 1 }, easeOutBack);
    return moves({ scale: () => size.value });
  }

  private land() {
    const size = this.timeline.move({ 520: 1.25, 770: 1 });
    const opacity = this.timeline.move({ 520: 0, 680: 1 }, linear);
    return moves({ scale: () => size.value, opacity: () => opacity.value });
  }

  /** Only the first choice counts. */
  private choose(action: string): boolean {
    if (this.hasChosen) return false;
    this.hasChosen = true;
    this.track(action);
    return true;
  }

  track(action: string): void {
    TrackUtil.sendDialogTracking('set_completion', action, this.setId);
  }

  async goOn(leave: () => void): Promise<void> {
    if (!this.choose('continue')) return;
    await this.exit.forward();
    leave();
  }

  viewSet(open: () => void): void {
    if (this.choose('view_collection')) open();
  }
}
