import { afterFrame } from '../../../platform/clock.ts';
import { easeOutBack, linear } from '../../../platform/motion/curves.ts';
import { moves } from '../../../platform/motion/moves.ts';
import { passing } from '../../../platform/motion/passing.ts';
import { Owner } from '../../../platform/Owner.ts';

const light = passing({ 0: 0, 154: 1 }, linear);
const title = passing({ 0: 0, 415: 1 }, easeOutBack);
const stamp = passing({ 154: 0, 576: 1 }, easeOutBack);
const fact = passing({ 154: 0, 315: 1 }, linear);
const button = passing({ 248: 0, 670: 1 }, easeOutBack);

export interface StampOverlayActions {
  /** Goes on with what has waited for it. */
  onBack?: () => void;
  remove: () => void;
}

export class StampOverlayState extends Owner {
  private readonly entry = this.controller(670);
  private readonly exit = this.controller(160);

  constructor(private readonly actions: StampOverlayActions) {
    super();
    this.own(afterFrame(() => this.entry.forward()));
  }

  readonly all = moves({ opacity: () => 1 - this.exit.value });
  readonly light = moves({ opacity: () => light(this.entry.ms) });
  readonly title = moves({ scale: () => title(this.entry.ms) });
  readonly stamp = moves({ scale: () => stamp(this.entry.ms) });
  readonly fact = moves({ opacity: () => fact(this.entry.ms) });
  readonly button = moves({ scale: () => button(this.entry.ms) });

  async goBack(): Promise<void> {
    if (this.exit.status !== 'dismissed') return;
    this.actions.onBack?.();
    await this.exit.forward();
    this.actions.remove();
  }
}
