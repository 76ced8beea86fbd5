import type { ReadonlySignal } from '@preact/signals';
import { easeInOut, easeOutBack } from '../../../../platform/motion/curves.ts';
import { passing } from '../../../../platform/motion/passing.ts';
import type { Owner } from '../../../../platform/Owner.ts';
import * as UXNudgesController from '../../tutorials/UXNudgesController/index.ts';

const PULSE = 2640;
const pulse = passing({ 1056: 1, 1452: 1.2, 1848: 1, 2244: 1.2, [PULSE]: 1 });

/** The button that leads on, and the offer above it. The outro has no other way out, so they always come back. */
export class Buttons {
  private readonly next;
  private readonly offer;
  private readonly pulse;

  constructor(
    private readonly owner: Owner,
    private readonly hasOffer: ReadonlySignal<boolean>,
  ) {
    this.next = owner.controller(660);
    this.offer = owner.controller(660);
    this.pulse = owner.controller(PULSE);
  }

  /** Resolves when the way on stands. */
  async enter(): Promise<void> {
    this.next.reset();
    this.pulse.reset();
    this.offer.forward(0);
    if (this.hasOffer.peek()) await this.owner.pause(165);
    await this.next.forward(0);
    if (UXNudgesController.shouldPlayCtaNudge()) this.pulse.repeat();
  }

  leave(): void {
    this.next.reverse();
    this.offer.reverse();
  }

  readonly nextScale = () => easeOutBack(this.next.value) * this.pulseScale();
  readonly offerScale = () => easeOutBack(this.offer.value) * this.pulseScale();

  private pulseScale(): number {
    return pulse(PULSE * easeInOut(this.pulse.value));
  }
}
