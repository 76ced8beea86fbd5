import { batch, signal } from '@preact/signals';
import type { Stop } from '../../../../platform/clock.ts';
import type { Owner } from '../../../../platform/Owner.ts';
import { Shake } from '../../../widgets/Shake.ts';
import type { FlyingAnswer } from './FlyingAnswer.ts';

/** The word above the letters: it grows with the swipe, then leaves as what it turned out to be. */
export class WordLabel {
  /** Empty while there is none. */
  readonly text = signal('');
  readonly color = signal(0);
  private readonly flight = signal<FlyingAnswer | undefined>();
  private readonly shaking: Shake;
  private stopClearing: Stop = () => {};

  constructor(private readonly owner: Owner) {
    this.shaking = new Shake(owner, 5, 100);
  }

  show(word: string, color: number): void {
    this.stopClearing();
    this.shaking.stop();
    batch(() => {
      this.text.value = word;
      this.color.value = color;
      this.flight.value = undefined;
    });
  }

  /** Fades and swells with the letters of the found answer, in the colour of its line. */
  follow(flight: FlyingAnswer): void {
    this.color.value = flight.line.color;
    this.flight.value = flight;
    this.clearAfter(600);
  }

  shake(): void {
    this.shaking.start();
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

  offset(): number {
    return this.shaking.offset();
  }
}
