import { afterFrame } from '../../../../platform/clock.ts';
import { moves } from '../../../../platform/motion/moves.ts';
import { passing } from '../../../../platform/motion/passing.ts';
import { Owner } from '../../../../platform/Owner.ts';
import * as Positioning from '../../../core/Positioning.ts';

/** From one card to the next, in ms. */
const DELAY = 30;
const presence = passing({ 0: 0, 165: 1 });
const cardPresence = passing({ 0: 0, 250: 1 });
const depth = passing({ 0: 150, 330: 0 });

/** The cards come up one after the other, once. Until then none can be bought: the finger may still mean what was there. */
export class CardListState extends Owner {
  private readonly entry;

  constructor(count: number) {
    super();
    this.entry = this.controller(330 + DELAY * (count - 1));
    this.own(afterFrame(() => this.entry.forward()));
    this.cards = Array.from({ length: count }, (_, i) => {
      const ms = () => this.entry.ms - DELAY * i;
      return moves({
        transform: () => `translateY(${Positioning.getDefaultHeightDim(depth(ms()))}px)`,
        opacity: () => cardPresence(ms()),
        draw: ({ style }) => {
          style.pointerEvents = this.entry.value < 1 ? 'none' : '';
        },
      });
    });
  }

  /** For whatever comes with them. */
  readonly fade = moves({ opacity: () => presence(this.entry.ms) });
  readonly cards;
}
