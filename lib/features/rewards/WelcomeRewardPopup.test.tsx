import { expect, test } from 'vitest';
import * as navigation from '../../../platform/navigation/index.ts';
import { find, frames, tap } from '../../../platform/testing/views.tsx';
import * as GameEconomy from '../../core/GameEconomy/index.ts';
import { showInGame } from '../../testing/showInGame.tsx';
import * as BasePopup from '../../widgets/popups/BasePopup.ts';
import { StoreIconBlock } from '../store/StoreIconBlock.tsx';
import * as WelcomeRewardPopup from './WelcomeRewardPopup.ts';

test('the gift is taken by its button alone, and paid once, when it is touched', async () => {
  GameEconomy.cash.value = 40;
  const { time } = await showInGame(
    <div style={{ position: 'absolute', top: '40px', right: '15px' }}>
      <StoreIconBlock onTap={() => {}} />
    </div>,
  );
  await navigation.preload('WelcomeRewardPopup', 'CoinGrantAnimation');
  WelcomeRewardPopup.show();
  await frames();
  await time.advance(600);
  navigation.back();
  expect(BasePopup.openPopups.value).toEqual(['WELCOME_BACK_REWARD_POPUP']);

  await tap(find('claimButton'));
  await tap(find('claimButton'));
  await frames();
  expect([GameEconomy.cash.value, find('storeIconCopy').textContent]).toEqual([240, '40']);
  await time.advance(1295);
  expect(find('storeIconCopy').textContent).toBe('240');
  await time.advance(205);
  expect(BasePopup.openPopups.value).toEqual([]);
  await time.advance(250);
  await frames();
  expect(getComputedStyle(find('guistoreicon')).opacity).toBe('1');
});
