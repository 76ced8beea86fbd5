import { signal } from '@preact/signals';
import { linear } from '../../../../platform/motion/curves.ts';
import { moves } from '../../../../platform/motion/moves.ts';
import { Timeline } from '../../../../platform/motion/Timeline.ts';
import type { Owner } from '../../../../platform/Owner.ts';
import { ViewKey } from '../../../../platform/ViewKey.ts';
import * as SoundController from '../../../game/SoundController.ts';
import * as DCStreakLogic from '../DCStreakLogic/index.ts';

/** The days in a row at the calendar's foot: they move on by one, or begin anew. */
export class StreakScene {
  /** The day that the player has come to. */
  readonly node = new ViewKey();
  /** What is shown until a scene has caught up with the record. */
  private readonly held = signal<number | undefined>();
  /** A shield that was won is on its way here. */
  readonly isShieldComing = signal(DCStreakLogic.isShieldGained.peek());
  private readonly moving;
  private readonly resetting;
  private readonly motion;
  private onMoved = () => {};

  constructor(owner: Owner, isFresh: boolean) {
    if (isFresh) this.held.value = DCStreakLogic.streak.peek() - 1;
    const [moving, resetting] = [new Timeline(owner), new Timeline(owner)];
    this.moving = moving;
    this.resetting = resetting;
    this.motion = {
      step: moving.move({ 500: 0, 835: 1 }, linear),
      pulse: moving.move({ 665: 1, 780: 1.2, 995: 1 }),
      glow: moving.move({ 500: 0, 835: 1, 1170: 0 }),
      opacity: resetting.move({ 0: 1, 165: 0, 330: 0, 665: 1 }),
    };
    moving.cue(500, () => SoundController.playSound('bw_wisdom_blob_outro.mp3'));
    moving.cue(835, () => {
      this.catchUp();
      this.onMoved();
    });
    resetting.cue(165, () => this.catchUp());
  }

  /** Adds the new day. */
  moveToNextStreakNode(onMoved: () => void): void {
    this.onMoved = onMoved;
    this.moving.play();
  }

  /** Before the streak is broken: it stays on the page until `resetStreak`. */
  hold(): void {
    this.held.value = DCStreakLogic.streak.peek();
  }

  resetStreak(): void {
    this.resetting.play();
  }

  private catchUp(): void {
    this.held.value = undefined;
    DCStreakLogic.showStartOnProgressBar.value = false;
  }

  /** The new day is still to be added. */
  get isCatchingUp(): boolean {
    return this.held.value !== undefined;
  }

  get days(): number {
    return this.held.value ?? DCStreakLogic.streak.value;
  }

  /** There are no days to count yet. */
  get isStart(): boolean {
    return DCStreakLogic.showStartOnProgressBar.value || !DCStreakLogic.hasStreakEverStarted.value;
  }

  get hasShield(): boolean {
    return DCStreakLogic.userHasShield() && !this.isShieldComing.value;
  }

  /** How far the row of days has moved on, in days. */
  readonly step = () => (this.held.value === undefined ? 0 : this.motion.step.value);
  readonly row = moves({ opacity: () => this.motion.opacity.value });
  readonly circle = moves({ scale: () => this.motion.pulse.value });
  readonly glow = moves({
    scale: () => 1.5 * this.motion.glow.value,
    opacity: () => this.motion.glow.value,
  });
}
