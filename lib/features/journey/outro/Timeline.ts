import { computed, type ReadonlySignal } from '@preact/signals';
import type { AnimationController } from '../../../../platform/motion/AnimationController.ts';
import { type Curve, easeInOut } from '../../../../platform/motion/curves.ts';
import { mix } from '../../../../platform/motion/tweens.ts';
import type { Owner } from '../../../../platform/Owner.ts';

/** One clock for all that moves and happens in a scene. */
export class Timeline {
  private readonly clock: AnimationController;
  private readonly cues: { ms: number; action: () => void }[] = [];
  private length = 0;

  constructor(private readonly owner: Owner) {
    this.clock = owner.controller(0);
  }

  /** A value that goes from one to the next. Each stands at its moment, in whole ms: `{ 0: 1, 290: 1.3, 580: 1 }`. */
  move(values: Readonly<Record<number, number>>, curve = easeInOut): ReadonlySignal<number> {
    const keys = Object.entries(values).map(([ms, value]) => ({ ms: Number(ms), value }));
    this.length = Math.max(this.length, keys[keys.length - 1].ms);
    return computed(() => valueAt(keys, this.clock.value * this.length, curve));
  }

  /** What happens at a moment, unless all of it is skipped. */
  cue(ms: number, action: () => void): void {
    this.cues.push({ ms, action });
  }

  play(): void {
    this.clock.duration = this.length;
    this.clock.forward(0);
    for (const { ms, action } of this.cues) this.owner.after(ms, action);
  }

  /** Everything stands as it does in the end. */
  skip(): void {
    this.clock.value = 1;
  }
}

interface Key {
  ms: number;
  value: number;
}

function valueAt(keys: readonly Key[], ms: number, curve: Curve): number {
  const next = keys.findIndex((key) => key.ms > ms);
  if (next === 0) return keys[0].value;
  if (next === -1) return keys[keys.length - 1].value;
  const [from, to] = [keys[next - 1], keys[next]];
  return mix(from.value, to.value, curve((ms - from.ms) / (to.ms - from.ms)));
}
