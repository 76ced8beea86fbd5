import { linear } from '../../../../platform/motion/curves.ts';
import { Timeline } from '../../../../platform/motion/Timeline.ts';
import type { Owner } from '../../../../platform/Owner.ts';
import { ViewKey } from '../../../../platform/ViewKey.ts';
import { Player } from '../../../../platform/vector/Player.ts';
import * as DailyChallengeController from '../DailyChallengeController/index.ts';
import { MilestoneReward } from './MilestoneReward.ts';

export interface Listener {
  /** The player may claim the reward, and has done so. */
  offer(): void;
  claim(): void;
  end(): void;
}

/** The day just solved turns green and gets its tick. If it pays, its gift is opened in between. */
export class MilestoneScene {
  /** On the arrow of a day that pays. */
  readonly gift = new ViewKey();
  readonly confetti = new Player();
  readonly reward;
  readonly motion;
  private readonly scene;

  constructor(owner: Owner, isFresh: boolean, on: Listener) {
    const scene = new Timeline(owner);
    this.scene = scene;
    const pays = isFresh && DailyChallengeController.isUserEligibleForMilestoneReward();
    this.reward = pays ? new MilestoneReward(owner, this.gift, on) : undefined;
    this.motion = {
      fill: scene.move({ 1085: 0, 1335: 1 }),
      swelling: scene.move({ 1335: 1, 1455: 1.5, 1585: 1, 1715: 1.1, 1835: 1 }),
      tick: this.reward?.tick ?? tickAt(scene, 1170),
    };
    if (this.reward) scene.cue(1835, () => this.reward?.open());
    else {
      scene.cue(1330, () => this.confetti.play('Progress_Confetti'));
      scene.cue(2170, on.end);
    }
  }

  play(): void {
    this.scene.play();
  }
}

export function tickAt(scene: Timeline, start: number) {
  return {
    size: scene.move({ [start]: 1.5, [start + 163]: 0.9, [start + 322]: 1.1, [start + 480]: 1 }),
    opacity: scene.move({ [start]: 0, [start + 163]: 1 }, linear),
  };
}
