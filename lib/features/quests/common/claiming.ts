import { signal } from '@preact/signals';
import { centerOf } from '../../../../platform/measure.ts';
import type { Point } from '../../../../platform/motion/tweens.ts';
import { ViewKey } from '../../../../platform/ViewKey.ts';
import { paying } from '../../../../vexo/centre/QuestCentre.ts';
import * as QuestManagerViewModel from '../../../../vexo/centre/QuestManagerViewModel/index.ts';
import * as Quests from '../../../../vexo/quests/Quests/index.ts';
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
export async function claim(quest: QuestViewData, coin: ViewKey): Promise<boolean> {
  if (paying.peek().includes(quest)) return false;
  paying.value = [...paying.peek(), quest];
  const onEnd = () => {
    paying.value = paying.peek().filter((other) => other !== quest);
    QuestManagerViewModel.uiRebuildHandler();
  };
  let hasPaid = false;
  try {
    hasPaid = await Quests.handleAllQuestAction(quest);
  } finally {
    // Players may have left meanwhile.
    const canFly = hasPaid && coin.element.peek() && coinIcon.element.peek();
    if (canFly) flights.value = [...flights.peek(), { start: centerOf(coin), end: centerOf(coinIcon), onEnd }];
    else onEnd();
  }
  return hasPaid;
}
