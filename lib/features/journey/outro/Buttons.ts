import { type ReadonlySignal, signal } from '@preact/signals';
import { now } from '../../../../platform/clock.ts';
import { easeOutBack } from '../../../../platform/motion/curves.ts';
import type { Owner } from '../../../../platform/Owner.ts';
import * as UXNudgesController from '../../tutorials/UXNudgesController/index.ts';

/** The button that leads on, and the offer above it. The outro has no other way out, so they always come back. */
export class Buttons {
  private readonly next;
  private readonly offer;
  /** Both remind a player who stays. */
  readonly isPulsing = signal(false);
  /** When they began to come. */
  private start = 0;

  constructor(
    private readonly owner: Owner,
    private readonly hasOffer: ReadonlySignal<boolean>,
  ) {
    this.next = owner.controller(660);
    this.offer = owner.controller(660);
  }

  /** Resolves when the way on stands. */
  async enter(): Promise<void> {
    this.start = now();
    this.next.reset();
    this.isPulsing.value = false;
    this.offer.forward(0);
    if (this.hasOffer.peek()) await this.owner.pause(165);
    await this.next.forward(0);
    this.isPulsing.value = UXNudgesController.shouldPlayCtaNudge();
  }

  leave(): void {
    this.next.reverse();
    this.offer.reverse();
  }

  /** The offer comes where the way on is after most puzzles: a finger may still mean that. */
  readonly isOfferNew = () => now() - this.start < 1000;

  readonly nextScale = () => easeOutBack(this.next.value);
  readonly offerScale = () => easeOutBack(this.offer.value);
}
