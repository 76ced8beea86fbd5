import { signal } from '@preact/signals';
import { ScrollController } from '../../../../platform/lists/ScrollController.ts';
import { cubic } from '../../../../platform/motion/curves.ts';
import { Owner } from '../../../../platform/Owner.ts';
import { ViewKey } from '../../../../platform/ViewKey.ts';

const fastOutSlowIn = cubic(0.4, 0, 0.2, 1);

/** How far the player has scrolled through a club. */
export class ClubViewState extends Owner {
  readonly scroll = new ScrollController();
  /** The card with what the members have done in all. */
  readonly totals = new ViewKey('totals');
  /** That card is leaving the screen: a button leads back up. */
  readonly isFarDown = signal(false);

  constructor() {
    super();
    this.own(() => this.scroll.dispose());
    this.scroll.onScroll(() => {
      const card = this.totals.element.peek()?.getBoundingClientRect();
      if (card) this.isFarDown.value = card.top <= card.height / 2;
    });
  }

  readonly goUp = (): void => {
    this.scroll.animateTo(0, { duration: 100, curve: fastOutSlowIn });
  };
}
