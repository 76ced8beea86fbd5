import { signal } from '@preact/signals';
import * as Util from '../../core/Util/index.ts';
import * as EconomySpecific from '../../game/EconomySpecific.ts';
import * as GameController from '../../game/GameController/index.ts';

/** The player was away and may be greeted with a hint. */
export const shouldGrantNotifHints = signal(false);

/** Whether to greet a player who was away for a day or more with a letter. Asked once a day. */
export function checkShouldGrantNotifHint(): boolean {
  const isDue = shouldGrantNotifHints.peek();
  shouldGrantNotifHints.value = false;
  const { prevDay } = GameController.puzzleData;
  // Days are days of the year: in January, December's numbers are the larger ones.
  return isDue && ![Util.getDayOfYear(), Util.getYesterdaysDayOfYear()].includes(prevDay);
}

export function shouldGrantBoostedWindHint(): boolean {
  return EconomySpecific.isBoosterActive('autoWindHint') && GameController.windHintButtonEnabled();
}
