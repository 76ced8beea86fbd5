import { effect } from '@preact/signals';
import type { FieldsOf, Said } from '../../../platform/contractTypes.ts';
import { int, layout, may, must, type Section, text } from '../../../platform/record.ts';
import * as GameEconomy from '../../core/GameEconomy/index.ts';
import * as GameController from '../../game/GameController/index.ts';
import { record } from './StoreLogic.ts';

/** What the app around the game gives, or takes where it is below 0: prices of clubs and games, and gifts. */
const change = layout({
  id: must('id', text),
  coins: may('coins', int),
  normal: may('normalHints', int),
  wind: may('windHints', int),
  burst: may('burstHints', int),
} satisfies FieldsOf<Said<'native'>>);

/** So many ids are kept: the app repeats only what it hasn't seen in the saved game yet. */
const KEPT = 100;

/** Counts once, however often the app says it: the id is saved together with the wallet. Nobody gets below 0. */
export async function changeInventory(message: Section): Promise<void> {
  const { id, coins, ...hints } = change.read(message);
  const { initDone } = GameController;
  // Before that, there is no wallet.
  if (!initDone.peek()) await new Promise<void>((resolve) => effect(() => void (initDone.value && resolve())));
  if (record.appChanges.includes(id)) return;
  record.appChanges = [...record.appChanges, id].slice(-KEPT);
  GameEconomy.addCash(coins, 'app');
  GameEconomy.useCash(Math.min(-coins, GameEconomy.cash.peek()), 'app');
  GameEconomy.hintKinds.forEach((kind, i) => {
    GameEconomy.addSpecialHints(kind, hints[kind], 'app');
    const taken = Math.min(-hints[kind], GameEconomy.specialHints.peek()[i] ?? 0);
    for (let n = 0; n < taken; n++) GameEconomy.useSpecialHints(kind, 'app');
  });
  GameController.saveData();
}
