import * as Util from '../../core/Util/index.ts';
import * as EconomySpecific from '../EconomySpecific.ts';
import { puzzleData } from '../model/PuzzleData.ts';
import { windHintButtonEnabled } from './buttons.ts';
import { shouldGrantNotifHints } from './state.ts';

/** Whether to greet a player who was away for a day or more with a letter. Asked once a day. */
export function checkShouldGrantNotifHint(): boolean {
  const isDue = shouldGrantNotifHints.peek();
  shouldGrantNotifHints.value = false;
  // Days are days of the year: in January, December's numbers are the larger ones.
  return isDue && ![Util.getDayOfYear(), Util.getYesterdaysDayOfYear()].includes(puzzleData.prevDay);
}

export function shouldGrantBoostedWindHint(): boolean {
  return EconomySpecific.isBoosterActive('autoWindHint') && windHintButtonEnabled();
}
