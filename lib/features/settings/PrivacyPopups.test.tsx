import { expect, test, vi } from 'vitest';
import * as navigation from '../../../platform/navigation/index.ts';
import { find, frames, lift, press, tap } from '../../../platform/testing/views.tsx';
import * as GameController from '../../game/GameController/index.ts';
import { showInGame } from '../../testing/showInGame.tsx';
import * as BasePopup from '../../widgets/popups/BasePopup.ts';
import * as Help from '../help/Help.ts';
import { myData, savePrivacyData } from '../help/MyDataApp.ts';
import * as CCPAAccountLockedPopup from './CCPAAccountLockedPopup.ts';
import * as CCPAPrivacyPolicyPopup from './CCPAPrivacyPolicyPopup.ts';

vi.mock('../help/Help.ts', { spy: true });

async function open({ show }: { show(): void }) {
  const { time } = await showInGame();
  await navigation.preload('CCPAPrivacyPolicyPopup', 'CCPAAccountLockedPopup');
  show();
  await frames();
  await time.advance(300);
  // It is still coming in.
  await tap(find('privacyButton'));
  await time.advance(600);
}

test('the policy waits for its answer, whatever else the player tries', async () => {
  const isAccepted = () => GameController.puzzleData.privacyPolicyAccepted;
  await open(CCPAPrivacyPolicyPopup);
  navigation.back();
  await press({ x: 180, y: 700 });
  await lift();
  expect([BasePopup.getIsAnyPopupOpen(), isAccepted()]).toEqual([true, false]);
  await tap(find('privacyButton'));
  expect([BasePopup.getIsAnyPopupOpen(), isAccepted()]).toEqual([false, true]);
});

test('a locked account opens again when the servers have cancelled its deletion', async () => {
  const now = `${Date.now() / 1000}`;
  Object.assign(myData, { deletionRequestStatus: 'requested', deletionRequestReceivedTime: now });
  await open(CCPAAccountLockedPopup);
  await tap(find('privacyButton'));
  expect(Help.sendDataPrivacyRequest).toHaveBeenCalledOnce();
  expect(BasePopup.getIsAnyPopupOpen()).toBe(true);
  myData.deletionRequestStatus = 'user-cancelled';
  savePrivacyData();
  CCPAAccountLockedPopup.closePopup();
  expect(BasePopup.getIsAnyPopupOpen()).toBe(false);
  await frames();
  expect(find('popup').textContent).not.toContain('deleted');
});

test('whoever waits before a locked account learns that it was deleted, and is offered no way back any more', async () => {
  const now = `${Date.now() / 1000}`;
  Object.assign(myData, { deletionRequestStatus: 'requested', deletionRequestReceivedTime: now });
  await open(CCPAAccountLockedPopup);
  myData.deletionRequestStatus = 'success';
  savePrivacyData();
  await frames();
  expect(find('popup').textContent).toContain('Your account has been deleted.');
  expect(document.querySelector('[data-key="privacyButton"]')).toBeNull();
});
