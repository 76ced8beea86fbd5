import type { Heard } from '../../../platform/contractTypes.ts';
import { showPlacement } from './showing.ts';
import { init, updateGames } from './sync.ts';

/*
 * Short films about the maker's other games, which pay like any rewarded video. The app around the game decides when one is
 * shown and what it pays; here they are fetched (`sync.ts`), chosen (`choice.ts`) and shown (`showing.ts`).
 */

export function handleNativeCall(message: Heard<'QVXpromoAds'>): void {
  if (message.action === 'init') init(message);
  if (message.action === 'showPlacement') showPlacement(message);
  if (message.action === 'onAppResume') updateGames();
}
