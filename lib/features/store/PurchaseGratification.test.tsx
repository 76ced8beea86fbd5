import { expect, test } from 'vitest';
import * as navigation from '../../../platform/navigation/index.ts';
import { find, frames, tap } from '../../../platform/testing/views.tsx';
import { showInGame } from '../../testing/showInGame.tsx';
import { AnimatedButton } from '../../widgets/AnimatedButton.tsx';
import { type Goods, show } from './PurchaseGratification.ts';
import { purchaseOverlay } from './purchaseOverlay.ts';

const goods = (coins: number, normalHints = 0, burstHints = 0): Goods => ({
  pid: `coins_${coins}`,
  isNoAds: false,
  pack: undefined,
  contents: { coins, normalHints, burstHints },
});

test('two purchases at once are celebrated one after the other, and then the screen below can be touched again', async () => {
  let taps = 0;
  const { time } = await showInGame(
    <AnimatedButton name="below" onTap={() => taps++}>
      Below
    </AnimatedButton>,
  );
  await navigation.preload('PurchaseGratification');
  show(goods(250));
  show(goods(750));
  await frames(2);
  for (const coins of ['250', '750']) {
    await time.advance(1300);
    expect(document.body.textContent).toContain(`${coins}Congratulations!`);
    await tap(find('below'));
    expect(taps).toBe(0);
    await tap(find('continueButton'));
    await time.advance(300);
    await frames(2);
  }
  expect(purchaseOverlay.value).toBeUndefined();
  await tap(find('below'));
  expect(taps).toBe(1);
});

test('Back ends the celebration, and leaves the screen below open', async () => {
  const { time } = await showInGame();
  await navigation.preload('PurchaseGratification');
  navigation.push({ view: 'Shown' });
  show(goods(250));
  await frames(2);
  await time.advance(1300);
  navigation.back();
  await time.advance(200);
  expect([purchaseOverlay.value, navigation.stack().length]).toEqual([undefined, 2]);
  navigation.back();
  expect(navigation.stack()).toHaveLength(1);
});
