import { computed, type ReadonlySignal } from '@preact/signals';
import type { Owner } from '../Owner.ts';
import type { AnimationController } from './AnimationController.ts';
import { passing } from './passing.ts';

/** One clock for all that moves and happens in a scene, as long as the last movement in it. */
export class Timeline {
  private readonly clock: AnimationController;
  private readonly cues: { ms: number; action: () => void }[] = [];

  constructor(private readonly owner: Owner) {
    this.clock = owner.controller(0);
  }

  /** A value that is `passing` in the scene. */
  move(...movement: Parameters<typeof passing>): ReadonlySignal<number> {
    const value = passing(...movement);
    this.clock.duration = Math.max(this.clock.duration, ...Object.keys(movement[0]).map(Number));
    return computed(() => value(this.clock.ms));
  }

  /** What happens at a moment, unless all of it is skipped. */
  cue(ms: number, action: () => void): void {
    this.cues.push({ ms, action });
  }

  play(): void {
    this.clock.forward(0);
    for (const { ms, action } of this.cues) this.owner.after(ms, action);
  }

  /** Everything stands as it does in the end. */
  skip(): void {
    this.clock.value = 1;
  }
}
