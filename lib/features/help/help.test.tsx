import { expect, onTestFinished, test } from 'vitest';
import { userEvent } from 'vitest/browser';
import * as navigation from '../../../platform/navigation/index.ts';
import { find, frames, tap } from '../../../platform/testing/views.tsx';
import * as Config from '../../core/Config.ts';
import * as User from '../../core/identity/User/index.ts';
import * as Util from '../../core/Util/index.ts';
import { showInGame } from '../../testing/showInGame.tsx';
import * as HelpCenter from './HelpCenter.ts';
import * as MyDataApp from './MyDataApp.ts';

/** The help centre in the game's place, as the app opens it. */
async function openHelp(...views: navigation.ViewName[]) {
  const { time } = await showInGame();
  Config.isFlutterGame.value = true;
  await navigation.preload('HelpCenterApp', 'MyDataHome', ...views);
  Util.runApp({ view: 'HelpCenterApp' });
  await frames(2);
  return {
    time,
    page: () => navigation.current()?.name,
    async follow(...keys: string[]) {
      for (const key of keys) {
        await tap(find(key));
        await time.advance(400);
        await frames(2);
      }
    },
    async write(field: string, text: string) {
      await userEvent.fill(find(field), text);
      await frames();
    },
  };
}

const read = () => document.body.textContent;

test('the search finds topics from three letters on, and leads to them', async () => {
  const { follow, page, write } = await openHelp();
  await follow('searchButton');
  await write('searchField', 'pr');
  expect(read()).toContain('Enter at least 3 characters');
  await userEvent.keyboard('{Enter}');
  expect(read()).toContain('No matches found');
  await write('searchField', 'PRI');
  expect(read()).toContain('Privacy Policy');
  await write('searchField', 'data');
  await follow('found_My Data');
  expect(page()).toBe('/myDataHome');
  await follow('closeApp');
  expect(Util.isAppRunning()).toBe(false);
});

test('the app leads to an answer, also when it tells of the player at the same time', async () => {
  await showInGame();
  HelpCenter.loadData();
  Util.processRouteMessages('{"route":"helpCenterSuggestion","issue":"I lost my progress"}');
  User.setFirebaseAppInstanceId('a1');
  await navigation.preload('HelpCenterSuggestionApp');
  await frames(2);
  Util.runApp({ view: 'HelpCenterSuggestionApp' });
  await frames(2);
  expect(read()).toContain('I lost my progress');
});

test('who has had two copies in a year reads when there is another one', async () => {
  const { follow, page, write } = await openHelp('MyDataRequestHome', 'CustomToaster');
  const firstRetrievalRequestAcceptTime = `${new Date(2026, 1, 7).getTime() / 1000}`;
  Object.assign(MyDataApp.myData, { retrievalRequestSuccessCount: 2, firstRetrievalRequestAcceptTime });
  onTestFinished(() => void Object.assign(MyDataApp.myData, { retrievalRequestSuccessCount: 0 }));
  await follow('My Data', 'requestData');
  await write('captcha', 'MY DATA');
  await follow('continue');
  expect([page(), find('toast').textContent]).toEqual([
    '/myDataRequestHome',
    'You have already reached maximum number of request permitted. You can make new request after 02/07/2027.',
  ]);
});

test('whoever types "my data" comes to the form, which says what they want; turning back there ends it', async () => {
  const { follow, page, write } = await openHelp('MyDataRequestHome', 'HelpBotPage');
  await follow('My Data', 'requestData');
  await write('captcha', 'my date');
  await follow('continue');
  expect(page()).toBe('/myDataRequestHome');
  await write('captcha', 'my data');
  await follow('continue');
  expect([page(), (find('message') as HTMLTextAreaElement).value]).toEqual(['/helpBotPage', 'Request Personal Data']);
  expect(MyDataApp.checkIfPrivacyRequestPending()).toBe(true);
  await follow('send');
  expect(page()).toBe('/helpBotPage');
  navigation.back();
  expect([page(), MyDataApp.checkIfPrivacyRequestPending()]).toEqual(['/myDataHome', false]);
});

test('nothing is deleted before the terms are read and a reason is chosen, also the one that stands there', async () => {
  const { follow, page } = await openHelp('MyDataFaq', 'MyDataDeleteTerms', 'MyDataDeleteConfirm', 'HelpBotPage');
  await follow('My Data', 'faq');
  find('link.').scrollIntoView();
  await follow('link.', 'continue');
  expect(page()).toBe('/myDataDeleteTerms');
  await follow('check', 'continue', 'delete');
  expect(page()).toBe('/myDataDeleteConfirm');
  await follow('reasons', 'Don’t play the game anymore', 'delete');
  expect(page()).toBe('/helpBotPage');
  expect(MyDataApp.myData.isDeletionRequestPendingToBeSent).toBe(true);
});
