import * as navigation from '../../../platform/navigation/index.ts';
import type { Owner } from '../../../platform/Owner.ts';
import type { ViewKey } from '../../../platform/ViewKey.ts';
import * as GameEconomy from '../../core/GameEconomy/index.ts';
import * as SoundController from '../../game/SoundController.ts';
import * as TrackUtil from '../../game/TrackUtil/index.ts';

/* Grant the coins after these calls: they count on from what the player has now, unless they are told a balance. */

let playing: navigation.Handle | undefined;

/** Coins appear in the middle of the screen and fly into the top bar's store block, which counts them. */
export function playAnimation(amount: number, source: string): void {
  const overlay = play(amount, source, { onEnd: () => overlay.close() });
}

/** The same from a coin in a popup. The store block stays lit until the popup has gone. */
export function playFromPopup(popup: Owner, coin: ViewKey, amount: number, more: { balance?: number } = {}): void {
  const overlay = play(amount, '', { coin, ...more });
  popup.own(() => overlay.close());
}

function play(amount: number, source: string, more: object): navigation.Handle {
  playing?.close();
  playing = navigation.insertOverlay('CoinGrantAnimation', { balance: GameEconomy.cash.peek(), amount, ...more });
  SoundController.playSound('coin_grant.mp3');
  TrackUtil.sendRuntimeTracking(source, 'reward_animation');
  return playing;
}
