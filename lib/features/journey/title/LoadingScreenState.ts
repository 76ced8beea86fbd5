import * as navigation from '../../../../platform/navigation/index.ts';
import { Owner } from '../../../../platform/Owner.ts';
import * as Log from '../../../core/Log.ts';
import * as Positioning from '../../../core/Positioning.ts';
import * as Util from '../../../core/Util/index.ts';
import { above } from '../../above.ts';
import { loadingInterruptionFinished } from './LoadingScreen.ts';

/** Covers the start of the game. */
export class LoadingScreenState extends Owner {
  /** Would fill in a second if nothing held it up. */
  readonly bar;

  /** The bar may have come some way before the game was there. */
  constructor(begin = 0) {
    super();
    this.bar = this.controller(1000, { value: begin });
    this.own(navigation.onBack(() => {}));
    // The screen is the game's alone, and stays so.
    if (Positioning.checkAndSetPaddingNotch()) Util.makeNativeCall('hideSystemBars', {});
    this.fill();
  }

  private async fill(): Promise<void> {
    const stop = Util.getRandomIntInRange(70, 80);
    await this.bar.animateTo(stop / 100);
    Log.d(`loading: stopping loading ${stop} ${this.bar.peek()}`);
    this.effect(() => {
      if (loadingInterruptionFinished.value) this.bar.forward().then(above.finishLoadingScreen);
    });
  }
}
