import { batch, signal } from '@preact/signals';
import type { Stop } from '../../../../platform/clock.ts';
import type { AnimationController } from '../../../../platform/motion/AnimationController.ts';
import { easeOut } from '../../../../platform/motion/curves.ts';
import { passing } from '../../../../platform/motion/passing.ts';
import type { Owner } from '../../../../platform/Owner.ts';
import { Shake } from '../../../widgets/Shake.ts';

/** Of whatever tells that a word is found, by the time since then. */
export const swelling = passing({ 0: 1, 150: 1.15, 300: 1 }, easeOut);

interface Refusal {
  text: string;
  /** The player has found it before. */
  repeated?: string;
}

/** The word under the finger, and for a moment what became of it. */
export class FormedWord {
  /** Empty while there is none. */
  readonly text = signal('');
  /** What it has scored, or "!". */
  readonly badge = signal('');
  readonly refusal = signal<Refusal | undefined>();
  private readonly shake: Shake;
  private readonly pulse: AnimationController;
  private stopClearing: Stop = () => {};
  private stopRefusing: Stop = () => {};

  /** Refused, it shakes its head so often, each time for so many ms. */
  constructor(
    private readonly owner: Owner,
    private readonly swings: number,
    private readonly swing: number,
  ) {
    this.shake = new Shake(owner, swings, swing);
    this.pulse = owner.controller(300, { value: 1 });
  }

  show(text: string): void {
    this.stopClearing();
    this.shake.stop();
    batch(() => {
      this.text.value = text;
      this.badge.value = '';
    });
  }

  /** Where words score nothing, without points. */
  praise(points?: number): void {
    this.badge.value = `${points ?? ''}`;
    this.refusal.value = undefined;
    this.pulse.forward(0);
    this.clearAfter(300);
  }

  /** The reason stays until the word has shaken its head, also while the next one is being formed. */
  refuse(refusal: Refusal): void {
    this.badge.value = refusal.repeated ? '' : '!';
    this.refusal.value = refusal;
    this.shake.start();
    this.clearAfter(600);
    this.stopRefusing();
    this.stopRefusing = this.owner.after(this.swings * this.swing, () => {
      this.refusal.value = undefined;
    });
  }

  scale(): number {
    return swelling(this.pulse.ms);
  }

  /** To the right, in widths of the design. */
  offset(): number {
    return this.shake.offset();
  }

  private clearAfter(ms: number): void {
    this.stopClearing();
    this.stopClearing = this.owner.after(ms, () => this.show(''));
  }
}
