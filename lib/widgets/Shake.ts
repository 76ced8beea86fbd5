import type { AnimationController } from '../../platform/motion/AnimationController.ts';
import { passing } from '../../platform/motion/passing.ts';
import type { Owner } from '../../platform/Owner.ts';

/** How a word shakes its head: so many swings of so many ms, each to the other side. */
export class Shake {
  private readonly run: AnimationController;
  private readonly swing: (ms: number) => number;

  constructor(
    owner: Owner,
    private readonly swings: number,
    private readonly length: number,
  ) {
    this.run = owner.controller(swings * length, { value: 1 });
    this.swing = passing({ 0: 10, [length / 2]: 30, [length]: 10 });
  }

  start(): Promise<void> {
    return this.run.forward(0);
  }

  stop(): void {
    this.run.value = 1;
  }

  /** To the right, in widths of the design. */
  offset(): number {
    const { ms } = this.run;
    const swing = Math.floor(ms / this.length);
    if (swing >= this.swings) return 0;
    return (swing % 2 === 0 ? -1 : 1) * this.swing(ms % this.length);
  }
}
