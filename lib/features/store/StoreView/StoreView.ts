import { signal } from '@preact/signals';
import { moves } from '../../../../platform/motion/moves.ts';
import { part } from '../../../../platform/motion/tweens.ts';
import { Owner } from '../../../../platform/Owner.ts';
import * as Positioning from '../../../core/Positioning.ts';
import * as StoreController from '../StoreController.ts';

const FLYING_COINS = 10;

export class StoreViewState extends Owner {
  readonly isTutorialOpen = signal(StoreController.isTutorialDue.peek());
  private readonly flight = this.controller(3000);
  private coinCount = StoreController.coinCount.peek();

  constructor() {
    super();
    StoreController.track('store', 'view');
    this.effect(() => {
      const count = StoreController.coinCount.value;
      if (count !== this.coinCount && StoreController.coinEarned.value) this.flight.forward(0);
      this.coinCount = count;
    });
  }

  readonly endTutorial = () => {
    this.isTutorialOpen.value = false;
  };

  /** Darkens the store while coins fly. */
  readonly shade = moves({
    opacity: () => this.progress(0, 0.33) / 2 - this.progress(0.9, 1) / 2,
  });

  /** Grows towards the upper right, and stays until the last coin is there. */
  readonly earned = moves({
    transform: () => {
      const way = this.progress(0.5, 0.7);
      const length = Positioning.getValueInPixel(400) * way;
      return `translate(${length}px, ${-length}px) scale(${this.flight.value < 1 ? way : 0})`;
    },
  });

  /** From the middle to the balance in the upper right corner, where it is a quarter as large. */
  readonly coins = Array.from({ length: FLYING_COINS }, (_, i) =>
    moves({
      transform: () => {
        const [begin, end] = [0.5 + 0.03 * i, 0.7 + 0.03 * i];
        const way = this.progress(begin, end);
        const size = this.flight.value < end ? this.progress(0.34, 0.5) - 0.75 * way : 0;
        const coin = Positioning.getValueInPixel(400);
        const x = ((Positioning.width.value - coin) / 2) * way ** 2;
        const y = ((Positioning.height.value - coin) / 2) * way;
        return `translate(${x}px, ${-y}px) scale(${size})`;
      },
    }),
  );

  private progress(begin: number, end: number): number {
    return part(this.flight.value, begin, end);
  }
}
