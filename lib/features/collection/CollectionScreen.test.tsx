import type { ComponentChildren } from 'preact';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import countries from '../../../assets/configs/countriesInfo.json';
import * as frame from '../../../platform/frame.ts';
import * as navigation from '../../../platform/navigation/index.ts';
import { find, frames, tap } from '../../../platform/testing/views.tsx';
import { completePuzzle } from '../../completion.ts';
import * as QVDownloadManager from '../../core/downloads/QVDownloadManager.ts';
import * as ExperimentManager from '../../core/experiments/ExperimentManager.ts';
import * as CustomRouteObserver from '../../game/CustomRouteObserver.ts';
import * as GameContent from '../../game/GameContent.ts';
import * as GameController from '../../game/GameController/index.ts';
import * as LLPCountryData from '../../game/model/LLPCountryData.ts';
import { outroParameters, tiny } from '../../testing/content.ts';
import { showInGame } from '../../testing/showInGame.tsx';
import * as DailyChallengeContent from '../dailyChallenge/DailyChallengeContent.ts';
import * as DailyChallengeController from '../dailyChallenge/DailyChallengeController/index.ts';
import { OutroScreen } from '../journey/outro/OutroScreen.tsx';
import * as ScreenTransition from '../ScreenTransition.ts';
import * as CollectionScreen from './CollectionScreen.ts';
import * as StampCollectionController from './StampCollectionController/index.ts';

vi.mock('../../core/experiments/ExperimentManager.ts', { spy: true });

beforeEach(() => {
  vi.mocked(ExperimentManager.getChosenVariant).mockImplementation((name) => (name === 'ftue_v3' ? 0 : 1));
  // The app's files lie elsewhere than the page of a test.
  const network = globalThis.fetch;
  vi.stubGlobal('fetch', (path: string) => network(`/${path}`));
});
afterEach(() => void vi.unstubAllGlobals());

/** A player has come to a level, and sees a view. */
async function startAt(level: number, view?: () => ComponentChildren) {
  GameController.puzzleData.currentPuzzle = level;
  LLPCountryData.markDataLoaded(JSON.stringify(countries));
  await expect.poll(StampCollectionController.getSetNames).toContain('Setting Sail');
  GameContent.markDataLoaded(JSON.stringify([{ ...tiny, i: level }]));
  GameController.loadPuzzle();
  GameController.updateCountryValues();
  GameController.updateCurrentLevelShown();
  const { time } = await showInGame(view?.());
  CustomRouteObserver.init();
  await navigation.preload('CollectionScreen', 'CustomToaster', 'LandingPageRevamp');
  const pass = async (ms: number) => {
    await time.advance(ms);
    await frames(2);
  };
  return { pass };
}

const isThere = (key: string) => frame.element().querySelector(`[data-key="${key}"]`) !== null;

test('the first complete set leads into the album, which celebrates it once', async () => {
  const { pass } = await startAt(45, () => {
    completePuzzle();
    return <OutroScreen {...outroParameters} isInStampVariant stampCollectedCountryCode="BS" />;
  });
  await pass(8000);
  await tap(find('continueButton'));
  await pass(250);
  await pass(2000);
  expect([find('setContinue').textContent, isThere('setView')]).toEqual(['View Set', false]);

  await tap(find('setContinue'));
  await pass(500);
  expect(navigation.stack().map(({ name }) => name)).toEqual(['/CollectionScreen']);
  expect(find('newSet').textContent).toContain('Setting Sail');
  expect(find('toast').textContent).toContain('You have completed the Setting Sail set!');
  const line = find('albumLine').textContent;
  await tap(find('tab_quotes'));
  expect(isThere('toast')).toBe(false);

  navigation.replaceAll(ScreenTransition.llpScreenRoute());
  await pass(500);
  navigation.replaceAll(ScreenTransition.collectionScreenRoute());
  await pass(500);
  expect([isThere('newSet'), isThere('toast')]).toEqual([false, false]);
  expect(find('albumLine').textContent).not.toBe(line);
});

test('quotes are in the album by their days, the newest on top', async () => {
  const { pass } = await startAt(30);
  await DailyChallengeContent.init();
  const { quotesData } = DailyChallengeContent;
  DailyChallengeController.loadData({ cs: 2, qc: { 12: '20240305', 3: '20240306', 7: '20240307' } });
  navigation.push(ScreenTransition.collectionScreenRoute());
  await pass(500);
  await tap(find('tab_quotes'));
  await pass(1000);
  const notes = [...frame.element().querySelectorAll('[data-key="quote"]')].map((note) => note.textContent);
  expect(notes).toEqual([
    `Collected on 07.03.24"${quotesData[6]?.text}"${quotesData[6]?.author}`,
    `Collected on 06.03.24"${quotesData[2]?.text}"${quotesData[2]?.author}`,
    `Collected on 05.03.24"${quotesData[11]?.text}"${quotesData[11]?.author}`,
  ]);

  // Whoever comes back from the store arrives anew.
  navigation.push(ScreenTransition.storeScreenRoute('quotes'));
  await pass(500);
  navigation.pop();
  await pass(500);
  expect([isThere('tab_quotes'), isThere('stamp_IT')]).toEqual([true, true]);
});

test('who touches Back and at once the store gets the store, and can go back from the album afterwards', async () => {
  const { pass } = await startAt(30);
  navigation.push(ScreenTransition.collectionScreenRoute());
  await pass(1000);
  await tap(find('backButton'));
  await tap(find('storeButton'));
  await pass(1000);
  const name = () => navigation.current()?.name;
  expect(name()).toBe('/StoreScreen');
  navigation.pop();
  await pass(1000);
  await tap(find('backButton'));
  await pass(1000);
  expect(name()).not.toBe('/CollectionScreen');
});

test('whoever reads old quotes stays with them when a race ends or a day comes in from another device', async () => {
  const { pass } = await startAt(30);
  await DailyChallengeContent.init();
  const days = Array.from({ length: 20 }, (_, i) => [i + 1, `${20240301 + i}`]);
  DailyChallengeController.loadData({ cs: 2, qc: Object.fromEntries(days) });
  navigation.push(ScreenTransition.collectionScreenRoute());
  await pass(500);
  await tap(find('tab_quotes'));
  await pass(1000);
  const list = find('quote').closest('[data-scrolls]') as HTMLElement;
  list.scrollTop = 400;
  await pass(500);
  DailyChallengeController.dcPuzzleData.quotesCollected.set(21, '20240321');
  CollectionScreen.refreshScreen();
  await pass(500);
  expect([find('quote').textContent?.slice(0, 21), list.isConnected && list.scrollTop]).toEqual([
    'Collected on 21.03.24',
    400,
  ]);
});

test('stamps that come in from another device are stuck into the open album', async () => {
  const { pass } = await startAt(30);
  navigation.push(ScreenTransition.collectionScreenRoute());
  await pass(500);
  const isWon = () => find('stamp_BS').querySelector('img[alt="Hope Town Lighthouse"]') !== null;
  expect(isWon()).toBe(false);
  GameController.puzzleData.currentPuzzle = 46;
  CollectionScreen.refreshScreen();
  await pass(200);
  expect(isWon()).toBe(true);
});

test('a stamp whose picture is on its way says so, and opens as soon as that has come', async () => {
  const { pass } = await startAt(186);
  navigation.push(ScreenTransition.collectionScreenRoute());
  await navigation.preload('StampOverlay');
  await pass(500);
  await tap(find('stamp_BR'));
  await pass(200);
  expect([find('toast').textContent, isThere('stampOverlay')]).toEqual([
    'This image is downloading! Check your internet connection!',
    false,
  ]);

  vi.stubGlobal('fetch', async () => new Response('picture'));
  await QVDownloadManager.downloadFile('BR.png', 'BR_1_active.png', 'png', 1);
  StampCollectionController.showNewPictures();
  await pass(700);
  await tap(find('stamp_BR'));
  await pass(700);
  expect(find('stampOverlay').textContent).toContain('Sugarloaf MountainBrazil');
  // The phone's own Back has nothing to close here.
  navigation.back();
  await tap(find('stampBack'));
  await tap(find('stampBack'));
  await pass(160);
  expect([isThere('stampOverlay'), navigation.current()?.name]).toEqual([false, '/CollectionScreen']);
});
