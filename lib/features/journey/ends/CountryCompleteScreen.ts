import { signal } from '@preact/signals';
import { afterFrame } from '../../../../platform/clock.ts';
import { easeInOut, easeOutBack } from '../../../../platform/motion/curves.ts';
import { moves } from '../../../../platform/motion/moves.ts';
import { between, mix, part } from '../../../../platform/motion/tweens.ts';
import { Owner } from '../../../../platform/Owner.ts';
import * as Positioning from '../../../core/Positioning.ts';
import * as GameController from '../../../game/GameController/index.ts';
import * as LLPController from '../../../game/LLPController/index.ts';
import * as SoundController from '../../../game/SoundController.ts';

/** The window's radius before it opens, and when it is larger than any screen. */
const CLOSED = 330;
const OPEN = 3120;

/**
 * A window shows the next country, opens behind clouds and leaves the player there. What is cut out of the old country
 * is the new one itself, so the two always match.
 */
export class CountryCompleteState extends Owner {
  /** The whole way, on one clock. */
  private readonly run = this.controller(3750);
  readonly oldCountry = GameController.bgImage.peek();
  readonly newCountry = LLPController.getCurrentCountryBGAsset();
  readonly name = LLPController.getCurrentCountryName();
  /** The window has not reached the edges of the screen yet. */
  readonly isOnTheWay = signal(true);

  constructor(countryBgUpdateCallback: () => void) {
    super();
    this.own(
      afterFrame(() => {
        this.run.forward();
        this.after(250, () => SoundController.playSound('outro_to_country.mp3'));
        this.after(1750, () => SoundController.playSound('country_transition.mp3'));
        this.after(2000, () => {
          GameController.updateCountryImage();
          countryBgUpdateCallback();
        });
        this.after(2750, () => {
          this.isOnTheWay.value = false;
        });
      }),
    );
  }

  readonly bannerScale = () => this.grown(0, 0.65);
  readonly nameScale = () => this.grown(0.15, 0.8);

  readonly window = moves({
    draw: ({ style }) => {
      style.clipPath = `circle(${this.radius() * this.grown(0.35, 1)}px)`;
    },
  });
  readonly ring = moves({
    transform: () => `scale(${this.grown(0.35, 1)})`,
    opacity: () => (this.opening() > 0 ? 0 : 1),
  });

  /**
   * The landmark fills the window until it is as large as in the game. Then the picture rises to its place there, as
   * the window comes to need what is above it.
   */
  readonly view = moves({
    transform: () => {
      const unit = Math.max(Positioning.getDefaultWidthDim(1), Positioning.getDefaultHeightDim(1));
      const radius = this.radius();
      const size = Math.min(1, radius / (LANDMARK.radius * unit));
      const down = Math.min(LANDMARK.above * size * unit, 1560 * size * unit - radius);
      return `translateY(${Math.max(0, down)}px) scale(${size})`;
    },
  });

  readonly cloudToLeft = moves({ transform: () => `translateX(${mix(140, -120, easeInOut(this.opening()))}%)` });
  readonly cloudToRight = moves({ transform: () => `translateX(${mix(-120, 140, easeInOut(this.opening()))}%)` });

  private opening(): number {
    return between(this.run, 1750, 2580, 0, 1);
  }

  private radius(): number {
    return Positioning.getDefaultHeightDim(mix(CLOSED, OPEN, easeInOut(this.opening())));
  }

  /** What comes in one second, each in its part of it, goes the same way back. */
  private grown(begin: number, end: number): number {
    const there = between(this.run, 250, 1250, 0, 1) - between(this.run, 2750, 3750, 0, 1);
    return part(there, begin, end, easeOutBack);
  }
}

/** Where all countries' pictures have it: from their middle, and how far around. */
const LANDMARK = { above: 920, radius: 468 };
