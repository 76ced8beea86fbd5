import * as navigation from '../../../platform/navigation/index.ts';
import * as GameEconomy from '../../core/GameEconomy/index.ts';
import * as SoundController from '../../game/SoundController.ts';
import * as TrackUtil from '../../game/TrackUtil/index.ts';

let playing: navigation.Handle | undefined;

/**
 * Coins fly into the top bar's store block, which counts them. Whoever grants them does so after this call: it counts on
 * from what the player has now.
 */
export function playAnimation(amount: number, source: string): void {
  playing?.close();
  const overlay = navigation.insertOverlay('CoinGrantAnimation', {
    balance: GameEconomy.cash.peek(),
    amount,
    onEnd: () => overlay.close(),
  });
  playing = overlay;
  SoundController.playSound('coin_grant.mp3');
  TrackUtil.sendRuntimeTracking(source, 'reward_animation');
}
