import { signal } from '@preact/signals';
import { easeInOut, easeOutBack } from '../../../../platform/motion/curves.ts';
import { Timeline } from '../../../../platform/motion/Timeline.ts';
import * as navigation from '../../../../platform/navigation/index.ts';
import { Owner } from '../../../../platform/Owner.ts';
import { Player } from '../../../../platform/vector/Player.ts';
import * as GameController from '../../../game/GameController/index.ts';
import * as TrackUtil from '../../../game/TrackUtil/index.ts';
import { openNextPuzzle, outroButtonTapCallback } from './OutroScreenState.ts';
import * as outroTexts from './outroTexts.ts';

/** The outro of a puzzle that had been solved before: praise, and nothing to win. */
export class AlreadyPlayedOutroState extends Owner {
  private readonly timeline = new Timeline(this);
  readonly banner = this.timeline.move({ 0: 0, 656: 1 }, easeOutBack);
  readonly treeSize = this.timeline.move({ 0: 0, 660: 1 });
  readonly next = this.timeline.move({ 330: 0, 990: 1 }, easeOutBack);
  private readonly exit = this.controller(250);
  readonly tree = new Player();
  readonly isLeaving = signal(false);
  readonly praise = outroTexts.getOutroGratificationText();

  constructor() {
    super();
    this.own(navigation.onBack(() => {}));
    this.timeline.cue(660, () => this.tree.play('Tree_Animation_Branches'));
    this.timeline.play();
  }

  readonly presence = () => 1 - easeInOut(this.exit.value);

  goOn(): void {
    if (this.isLeaving.peek()) return;
    this.isLeaving.value = true;
    this.exit.forward();
    TrackUtil.sendDialogTracking('outro', 'continue');
    outroButtonTapCallback();
    this.after(500, () => {
      GameController.updateCountryValues();
      outroTexts.removeOutroGratificationText();
      openNextPuzzle();
    });
  }
}
