import { beforeEach, expect, test, vi } from 'vitest';
import * as navigation from '../../../platform/navigation/index.ts';
import { find, frames, tap } from '../../../platform/testing/views.tsx';
import * as ExperimentManager from '../../core/experiments/ExperimentManager.ts';
import * as GameEconomy from '../../core/GameEconomy/index.ts';
import * as Util from '../../core/Util/index.ts';
import * as GameController from '../../game/GameController/index.ts';
import { showInGame } from '../../testing/showInGame.tsx';
import * as BasePopup from '../../widgets/popups/BasePopup.ts';
import { StoreIconBlock } from '../store/StoreIconBlock.tsx';
import * as DailyRewardPopup from './DailyRewardPopup.ts';
import * as DailyRewardsController from './DailyRewardsController/index.ts';

vi.mock('../../core/experiments/ExperimentManager.ts', { spy: true });
beforeEach(() => void vi.mocked(ExperimentManager.getChosenVariant).mockReturnValue(1));

/** The popup comes by itself on a day of the streak, above a store block. */
async function comeBackOn(day: number) {
  const { time, sounds } = await showInGame(
    <div style={{ position: 'absolute', top: '40px', right: '15px' }}>
      <StoreIconBlock onTap={() => {}} />
    </div>,
    // A short phone has another scale down than across.
    { width: 360, height: 640 },
  );
  await navigation.preload('DailyRewardPopup');
  GameController.currentLevelToShow.value = 11;
  GameEconomy.cash.value = 100;
  DailyRewardsController.loadData({
    nextDailyBonusClaimTimestamp: Util.getDayStartTime(),
    nextDailyBonusRewardDay: day,
    dailyRewardsState: 1,
  });
  DailyRewardPopup.show(true);
  await frames();
  return { time, sounds };
}

const text = (key: string) => find(key).textContent;

test('the streak grows, one box can be picked and pays at once, and then the popup tells of the next one', async () => {
  const { time } = await comeBackOn(3);
  await time.advance(819);
  expect(text('streak')).toBe('2');
  await time.advance(1);
  expect(text('streak')).toBe('3');
  navigation.back();
  await time.advance(300);
  await frames();

  const [left = 0, middle = 0, right = 0] = DailyRewardsController.giftBoxes.map(
    (box) => find(`giftBox_${box}`).getBoundingClientRect().x,
  );
  expect(right - middle).toBeCloseTo(middle - left);
  await tap(find('giftBox_right'));
  await tap(find('giftBox_left'));
  expect([GameEconomy.cash.value, DailyRewardsController.state.lastClaimedGiftBox]).toEqual([110, 'right']);
  await time.advance(2500);
  await frames();
  expect(text('storeIconCopy')).toBe('100');
  await time.advance(449);
  expect(BasePopup.getIsAnyPopupOpen()).toBe(true);
  await time.advance(1);
  expect(BasePopup.getIsAnyPopupOpen()).toBe(false);
  await time.advance(250);
  expect(text('guistoreicon')).toBe('110');

  DailyRewardPopup.show(false);
  await frames();
  await time.advance(600);
  expect(text('popup')).toContain('Next reward in 23:59:5');
  await tap(find('closeButton'));
  expect(BasePopup.getIsAnyPopupOpen()).toBe(false);
});

test('a milestone pays before the gift, and the streak goes on to the next one', async () => {
  const { time } = await comeBackOn(7);
  const milestones = () => [0, 1, 2, 3].map((i) => text(`milestone${i}`)).join(' ');
  const placeOf = (i: number) => Math.round(find(`milestone${i}`).getBoundingClientRect().x);
  expect([GameEconomy.cash.value, milestones()]).toEqual([115, '0 7 15 30']);
  await time.advance(820 + 3360);
  await frames();
  const next = placeOf(1);
  await tap(find('claimButton'));
  await tap(find('claimButton'));
  await time.advance(1000);
  await frames();
  expect(text('storeIconCopy')).toBe('115');
  await tap(find('giftBox_left'));
  expect(GameEconomy.cash.value).toBe(125);
  await expect.poll(() => placeOf(2)).toBe(next);
});
