import { signal } from '@preact/signals';
import { linear } from '../../../../platform/motion/curves.ts';
import { moves } from '../../../../platform/motion/moves.ts';
import { passing } from '../../../../platform/motion/passing.ts';
import { Owner } from '../../../../platform/Owner.ts';
import * as Positioning from '../../../core/Positioning.ts';
import * as StoreController from './StoreController.ts';

const FLYING_COINS = 10;

const FLIGHT = 3000;
const shade = passing({ 0: 0, 990: 0.5, 2700: 0.5, [FLIGHT]: 0 }, linear);
const appearance = passing({ 1020: 0, 1500: 1 }, linear);
/** Of the first coin. */
const way = passing({ 1500: 0, 2100: 1 }, linear);

export class StoreViewState extends Owner {
  readonly isTutorialOpen = signal(StoreController.isTutorialDue.peek());
  private readonly flight = this.controller(FLIGHT);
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
  readonly shade = moves({ opacity: () => shade(this.flight.ms) });

  /** Grows towards the upper right, and stays until the last coin is there. */
  readonly earned = moves({
    transform: () => {
      const { ms } = this.flight;
      const length = Positioning.getValueInPixel(400) * way(ms);
      return `translate(${length}px, ${-length}px) scale(${ms < FLIGHT ? way(ms) : 0})`;
    },
  });

  /** From the middle to the balance in the upper right corner, where it is a quarter as large. */
  readonly coins = Array.from({ length: FLYING_COINS }, (_, i) =>
    moves({
      transform: () => {
        const { ms } = this.flight;
        const come = way(ms - 90 * i);
        const size = come < 1 ? appearance(ms) - 0.75 * come : 0;
        const coin = Positioning.getValueInPixel(400);
        const x = ((Positioning.width.value - coin) / 2) * come ** 2;
        const y = ((Positioning.height.value - coin) / 2) * come;
        return `translate(${x}px, ${-y}px) scale(${size})`;
      },
    }),
  );
}
