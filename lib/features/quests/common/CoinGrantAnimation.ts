import { signal } from '@preact/signals';
import { centerOf } from '../../../../platform/measure.ts';
import type { Point } from '../../../../platform/motion/tweens.ts';
import { ViewKey } from '../../../../platform/ViewKey.ts';
import * as QuestManagerViewModel from '../../../../vexo/centre/QuestManagerViewModel/index.ts';
import * as Quests from '../../../../vexo/quests/Quests/index.ts';
import { CLAIMED } from '../../../../vexo/records/QuestStatus.ts';
import type { QuestViewData } from '../../../../vexo/records/QuestViewData.ts';

interface Flight {
  readonly start: Point;
  readonly end: Point;
  onEnd(): void;
}

/** The wallet's coin, where they land. */
export const coinIcon = new ViewKey('walletCoin');
/** Those that are in the air. */
export const flights = signal<readonly Flight[]>([]);
/** Grows with each coin that lands. */
export const landings = signal(0);

/** Acts on a quest that was tapped. When it pays, coins fly from the given one to the wallet; the answer tells whether it did. */
export function claim(quest: QuestViewData, coin: ViewKey): boolean {
  // The claim itself can have the row drawn anew.
  const start = coin.element.peek() && centerOf(coin);
  const end = centerOf(coinIcon);
  if (!Quests.handleAllQuestAction(quest)) return false;
  // Until the row is drawn anew, another tap on it is no second claim.
  quest.status = CLAIMED;
  const onEnd = QuestManagerViewModel.uiRebuildHandler;
  if (start) flights.value = [...flights.peek(), { start, end, onEnd }];
  else onEnd();
  return true;
}
