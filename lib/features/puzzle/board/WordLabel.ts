import { batch, signal } from '@preact/signals';
import type { Stop } from '../../../../platform/clock.ts';
import type { AnimationController } from '../../../../platform/motion/AnimationController.ts';
import { passing } from '../../../../platform/motion/passing.ts';
import type { Owner } from '../../../../platform/Owner.ts';
import type { FlyingAnswer } from './FlyingAnswer.ts';

const SHAKE = 500;
/** To a side and back, in widths of the design. */
const swing = passing({ 0: 10, 50: 30, 100: 10 });

/** The word above the letters: it grows with the swipe, then leaves as what it turned out to be. */
export class WordLabel {
  /** Empty while there is none. */
  readonly text = signal('');
  readonly color = signal(0);
  private readonly flight = signal<FlyingAnswer | undefined>();
  private readonly shaking: AnimationController;
  private stopClearing: Stop = () => {};

  constructor(private readonly owner: Owner) {
    this.shaking = owner.controller(SHAKE, { value: 1 });
  }

  show(word: string, color: number): void {
    this.stopClearing();
    this.shaking.value = 1;
    batch(() => {
      this.text.value = word;
      this.color.value = color;
      this.flight.value = undefined;
    });
  }

  /** Fades and swells with the letters of the found answer. */
  follow(flight: FlyingAnswer): void {
    this.flight.value = flight;
    this.clearAfter(600);
  }

  shake(): void {
    this.shaking.forward(0);
  }

  /** Unless the next swipe comes before. */
  clearAfter(ms: number): void {
    this.stopClearing();
    this.stopClearing = this.owner.after(ms, () => {
      this.text.value = '';
    });
  }

  opacity(): number {
    return this.flight.value?.labelOpacity() ?? 1;
  }

  scale(): number {
    return this.flight.value?.lineScale.value ?? 1;
  }

  /** It swings five times, to the other side each time. */
  offset(): number {
    const { ms } = this.shaking;
    if (ms >= SHAKE) return 0;
    return (Math.floor(ms / 100) % 2 === 0 ? -1 : 1) * swing(ms % 100);
  }
}
