import { signal } from '@preact/signals';
import { afterFrame } from '../../../../platform/clock.ts';
import { easeOutBack, linear } from '../../../../platform/motion/curves.ts';
import { moves } from '../../../../platform/motion/moves.ts';
import { passing } from '../../../../platform/motion/passing.ts';
import { Owner } from '../../../../platform/Owner.ts';
import * as Positioning from '../../../core/Positioning.ts';
import * as GameController from '../../../game/GameController/index.ts';
import * as LLPController from '../../../game/LLPController/index.ts';
import * as SoundController from '../../../game/SoundController.ts';

/** What comes within a second goes back the same way. This tells which moment of that second shows. */
const there = passing({ 250: 0, 1250: 1000, 2750: 1000, 3750: 0 }, linear);
const bannerSize = passing({ 0: 0, 650: 1 }, easeOutBack);
const nameSize = passing({ 150: 0, 800: 1 }, easeOutBack);
const ringSize = passing({ 350: 0, 1000: 1 }, easeOutBack);

const OPENING = 1750;
/** The window's radius: in the end it is larger than any screen. */
const radius = passing({ [OPENING]: 330, 2580: 3120 });
const cloudToLeft = passing({ [OPENING]: 140, 2580: -120 });
const cloudToRight = passing({ [OPENING]: -120, 2580: 140 });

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
        this.after(OPENING, () => SoundController.playSound('country_transition.mp3'));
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

  readonly bannerScale = () => bannerSize(there(this.run.ms));
  readonly nameScale = () => nameSize(there(this.run.ms));

  readonly window = moves({
    draw: ({ style }) => {
      style.clipPath = `circle(${this.radius() * this.ringScale()}px)`;
    },
  });
  readonly ring = moves({
    scale: () => this.ringScale(),
    opacity: () => (this.run.ms > OPENING ? 0 : 1),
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

  readonly cloudToLeft = moves({ transform: () => `translateX(${cloudToLeft(this.run.ms)}%)` });
  readonly cloudToRight = moves({ transform: () => `translateX(${cloudToRight(this.run.ms)}%)` });

  private ringScale(): number {
    return ringSize(there(this.run.ms));
  }

  private radius(): number {
    return Positioning.getDefaultHeightDim(radius(this.run.ms));
  }
}

/** Where all countries' pictures have it: from their middle, and how far around. */
const LANDMARK = { above: 920, radius: 468 };
