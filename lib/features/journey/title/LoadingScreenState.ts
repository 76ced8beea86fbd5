import { type Signal, signal } from '@preact/signals';
import { now } from '../../../../platform/clock.ts';
import { easeOut } from '../../../../platform/motion/curves.ts';
import { mix } from '../../../../platform/motion/tweens.ts';
import * as navigation from '../../../../platform/navigation/index.ts';
import { Owner } from '../../../../platform/Owner.ts';
import * as Log from '../../../core/Log.ts';
import * as Positioning from '../../../core/Positioning.ts';
import * as Util from '../../../core/Util/index.ts';
import { above } from '../../above.ts';
import { isNearlyThere, loadingInterruptionFinished } from './LoadingScreen.ts';

/** In milliseconds. The bar fills in this time if nothing holds it up. */
export const FILLING = 1000;
/** In milliseconds. What takes longer has the bar go on so long, slower and slower: one that stands looks hung. */
export const LINGERING = 20_000;
/** How full the bar may become before the game is there. */
export const LIMIT = 0.95;
/**
 * In milliseconds. Until the bar is full, a slow phone is just done with drawing the first screen. No earlier: popups may
 * come over that screen as long after.
 */
const DRAWING = 300;

/** A way that the bar goes, in shares of the whole, and since when. At its end it lingers. */
interface Stretch {
  readonly from: number;
  readonly to: number;
  readonly since: number;
}

/** How full the bar is at a moment. */
export function filledAt(time: number, { from, to, since }: Stretch): number {
  const beyond = time - since - FILLING * (to - from);
  return beyond < 0 ? to + beyond / FILLING : mix(to, LIMIT, easeOut(beyond / LINGERING));
}

/** Covers the start of the game. */
export class LoadingScreenState extends Owner {
  /** The way that the bar goes at present. */
  readonly stretch: Signal<Stretch>;

  /** The bar may have come some way before the game was there. */
  constructor(begin = 0) {
    super();
    this.stretch = signal({ from: begin, to: begin, since: now() });
    this.own(navigation.onBack(() => {}));
    // The screen is the game's alone, and stays so.
    if (Positioning.checkAndSetPaddingNotch()) Util.makeNativeCall('hideSystemBars', {});
    this.open(this.pause(FILLING * (1 - begin) - DRAWING), this.fill());
  }

  private async open(whenDue: Promise<void>, whenFull: Promise<void>): Promise<void> {
    await whenDue;
    await this.until(() => loadingInterruptionFinished.value);
    above.finishLoadingScreen(whenFull);
  }

  private async fill(): Promise<void> {
    const stop = Util.getRandomIntInRange(70, 80);
    await this.fillTo(Math.max(stop / 100, this.stretch.peek().from));
    Log.d(`loading: stopping loading ${stop} ${this.stretch.peek().to}`);
    await this.until(() => isNearlyThere.value || loadingInterruptionFinished.value);
    await this.fillTo(1);
  }

  private fillTo(to: number): Promise<void> {
    const from = filledAt(now(), this.stretch.peek());
    this.stretch.value = { from, to, since: now() };
    return this.pause(FILLING * (to - from));
  }

  private until(condition: () => boolean): Promise<void> {
    return new Promise((resolve) => this.effect(() => void (condition() && resolve())));
  }
}
