import { type Signal, signal } from '@preact/signals';
import { linear } from '../../../../platform/motion/curves.ts';
import { Timeline } from '../../../../platform/motion/Timeline.ts';
import type { Owner } from '../../../../platform/Owner.ts';
import * as GameEconomy from '../../../core/GameEconomy/index.ts';
import * as steps from '../../../core/steps.ts';
import * as GameController from '../../../game/GameController/index.ts';
import * as TrackUtil from '../../../game/TrackUtil/index.ts';
import * as GameAds from '../../adverts/GameAds/index.ts';
import * as W2eOutro from '../../adverts/W2eOutro.ts';
import * as CoinGrantAnimation from '../../store/CoinGrantAnimation.ts';
import type { Buttons } from './Buttons.ts';

/** A booster or coins for a video. The ad layer grants them; here they are offered and shown. */
export class VideoOffer {
  readonly kind = (['hint', 'wind', 'coins'] as const)[W2eOutro.rewardType] ?? 'hint';
  readonly time = `${W2eOutro.w2eOutroRewardDuration} mins`;
  readonly coins = GameAds.rewardCoins.peek();
  /** The video was asked for. Until it has ended, the player can't go on. */
  readonly isTaken = signal(false);
  readonly isRewardShown = signal(false);
  private readonly timeline: Timeline;
  readonly flight;

  constructor(
    owner: Owner,
    readonly isOpen: Signal<boolean>,
    private readonly buttons: Buttons,
  ) {
    this.timeline = new Timeline(owner);
    this.flight = flightOf(this.timeline);
    this.timeline.cue(1255, () => {
      this.isRewardShown.value = false;
    });
  }

  async take(): Promise<void> {
    TrackUtil.sendDialogTracking('outro', 'w2e_outro');
    this.isTaken.value = true;
    this.buttons.leave();
    // There may be no video any more. Then nobody calls back.
    const isShown = await steps.ask(
      () => GameAds.showVideoAd('/OutroScreen', (isWatched) => this.close(isWatched)),
      false,
    );
    if (!isShown) this.close(false);
  }

  private close(isWatched: boolean): void {
    this.isTaken.value = false;
    if (isWatched) {
      this.isOpen.value = false;
      this.isRewardShown.value = true;
      this.timeline.play();
      if (this.kind === 'coins' && GameEconomy.hasRoomFor(this.coins)) CoinGrantAnimation.playAnimation(this.coins, '');
      // The next puzzle opens without another advert.
      W2eOutro.interstitialPuzzleNumberForW2eOutro.value = GameController.getCurrentPuzzleLevel();
    }
    this.buttons.enter();
  }
}

/** A booster's badge appears, waits and dives into the way on, which feels it; coins have their own way. */
function flightOf(timeline: Timeline) {
  return {
    light: timeline.move({ 0: 0, 302: 1, 663: 1, 834: 0 }, linear),
    badge: timeline.move({ 0: 0, 302: 1, 925: 1, 1005: 0 }, linear),
    way: timeline.move({ 663: 0, 1005: 1 }, linear),
    scale: timeline.move({ 663: 1.2, 884: 1.44, 1005: 0.48 }),
    bump: timeline.move({ 925: 1, 1090: 1.1, 1255: 1 }),
    coins: timeline.move({ 0: 0, 291: 1, 616: 1, 784: 0 }),
  };
}
