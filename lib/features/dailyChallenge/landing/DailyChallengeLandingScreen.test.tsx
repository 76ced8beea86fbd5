import { expect, test, vi } from 'vitest';
import * as navigation from '../../../../platform/navigation/index.ts';
import { find, frames, tap } from '../../../../platform/testing/views.tsx';
import * as ExperimentManager from '../../../core/experiments/ExperimentManager.ts';
import * as GameEconomy from '../../../core/GameEconomy/index.ts';
import { updateDailyInfo } from '../../../days.ts';
import * as CustomRouteObserver from '../../../game/CustomRouteObserver.ts';
import * as GameController from '../../../game/GameController/index.ts';
import * as rows from '../../../game/TrackUtil/rows.ts';
import { showInGame } from '../../../testing/showInGame.tsx';
import * as ScreenTransition from '../../ScreenTransition.ts';
import * as DailyChallengeContent from '../DailyChallengeContent.ts';
import * as DailyChallengeController from '../DailyChallengeController/index.ts';
import { type DCState, dcPuzzleData } from '../DailyChallengePuzzleData.ts';
import * as DCStreakLogic from '../DCStreakLogic/index.ts';

vi.mock('../../../core/experiments/ExperimentManager.ts', { spy: true });
vi.mock('../../../game/TrackUtil/rows.ts', { spy: true });

/** All that is written on the page. */
const read = () => document.querySelector('main')?.textContent.replaceAll(/\s+/g, ' ') ?? '';

interface Visit {
  state: DCState;
  level?: number;
  /** In the variant in which days in a row count. */
  streak?: number;
  /** The day of the last solved challenge. */
  lastSolved?: string;
  /** Whether the puzzle has just been solved. */
  isFresh?: boolean;
}

/** The player comes to the page, perhaps from the solved puzzle, when the day has another 3:05:09. */
async function visit({ state, level = 57, streak, lastSolved = '20260301', isFresh }: Visit) {
  vi.mocked(ExperimentManager.getChosenVariant).mockImplementation((name) =>
    Number(name === 'daily_challenge' || (name === 'dc_streak' && streak !== undefined)),
  );
  const { time } = await showInGame();
  await time.advance(((20 * 60 + 54) * 60 + 51) * 1000);
  dcPuzzleData.currentDailyChallengeId = '20260302';
  dcPuzzleData.lastCompletedDailyChallengeId = lastSolved;
  DCStreakLogic.loadData({ s: streak, ss: Boolean(streak) });
  DCStreakLogic.init();
  DCStreakLogic.checkMissedDays();
  dcPuzzleData.currentDCState = state;
  GameController.puzzleData.currentPuzzle = level;
  GameController.puzzleData.privacyPolicyAccepted = true;
  DailyChallengeContent.loadPuzzle('20260302');
  if (isFresh) DailyChallengeController.puzzleComplete();
  await navigation.preload('DailyChallengeLandingScreen');
  CustomRouteObserver.init();
  navigation.replaceAll({ ...ScreenTransition.dailyChallengeLandingScreenRoute(), transition: 'none' });
  await frames(2);
  return time;
}

const COUNTDOWN = 'Complete the quote before it expires in 03:05:09';

test.each<[Visit, string[], string[]]>([
  [{ state: 'unsolved' }, ['A PATIENT TRAVELER', COUNTDOWN, 'Play Now'], ['Level']],
  [{ state: 'completed' }, ['Next challenge unlocks in 03:05:09', 'Back to Level 57'], ['Play']],
  [
    { state: 'locked', level: 12 },
    ['Complete Level 24 to unlock Daily Challenge!', 'Back to Level 12'],
    ['expires', 'TRAVELER'],
  ],
  [{ state: 'not_eligible' }, ['Stay tuned', 'Back to Level 57'], ['to unlock', 'TRAVELER']],
  [{ state: 'eoc' }, ['Stay tuned', 'Back to Level 57'], ['unlocks in', 'TRAVELER']],
  [
    { state: 'attempted', streak: 4 },
    ['4DAYS', "Complete today's quote and raise your streak!", 'Play Now'],
    ['03:05'],
  ],
  [{ state: 'attempted', streak: 0 }, ['START', COUNTDOWN], []],
  [{ state: 'completed', streak: 1 }, ['1DAY', 'Play Daily Challenge everyday to raise your streak!'], ['03:05']],
])('%o', async (state, seen, unseen) => {
  await visit(state);
  for (const text of seen) expect(read()).toContain(text);
  for (const text of unseen) expect(read()).not.toContain(text);
});

test('a tap on the streak tells of the main level, and of the shield', async () => {
  await visit({ state: 'attempted', streak: 4 });
  DCStreakLogic.shieldDay.value = 3;
  await tap(find('streakCircle'));
  expect(vi.mocked(rows.sendDialogTracking)).toHaveBeenLastCalledWith('dc_landing_screen', 'streak_number_tap', '4_Y');
});

test('whoever watches the countdown run out comes to the new day', async () => {
  const time = await visit({ state: 'completed' });
  updateDailyInfo();
  await time.advance(((3 * 60 + 5) * 60 + 8) * 1000);
  expect(CustomRouteObserver.screenName.value).toBe('/DailyPuzzleLandingScreen');
  await time.advance(1000);
  expect(CustomRouteObserver.screenName.value).toBe('/LandingPageRevamp');
});

test('whoever is in the store when the countdown runs out stays there', async () => {
  const time = await visit({ state: 'completed' });
  updateDailyInfo();
  // Otherwise hours pass while it loads.
  await navigation.preload('StoreScreen');
  await tap(find('storeButton'));
  await time.advance(((3 * 60 + 5) * 60 + 20) * 1000);
  expect(CustomRouteObserver.screenName.value).toBe('/StoreScreen');
});

test('a milestone is claimed once, and then the first quote is in the collection', async () => {
  GameEconomy.cash.value = 850;
  dcPuzzleData.daysProgressOnProgressBar = 4;
  const time = await visit({ state: 'attempted', isFresh: true });
  const coins = () => find('guistoreicon').textContent;
  await time.advance(4120);
  await frames();
  await tap(find('ctaButton'));
  expect([CustomRouteObserver.screenName.value, GameEconomy.cash.value]).toEqual(['/DailyPuzzleLandingScreen', 850]);

  await time.advance(900);
  await tap(find('claimButton'));
  await tap(find('claimButton'));
  expect(GameEconomy.cash.value).toBe(1000);
  await time.advance(3000);
  await frames();
  expect(coins()).toBe('1000');
  expect(document.querySelectorAll('img[alt=solved]')).toHaveLength(5);
  expect(read()).toContain('The quote has been added to your Collection');
  // The gift no longer lies over the page.
  await tap(find('collection'));
  expect(CustomRouteObserver.screenName.value).toBe('/CollectionScreen');
});

test.each([
  ['with enough coins', 200, 'restoreButton', [0, 5]],
  ['with too few', 199, 'restoreButton', [199, 5]],
  ['anew', 200, 'startOverButton', [200, 0]],
])('a broken streak goes on %s', async (_, cash, button, state) => {
  GameEconomy.cash.value = cash;
  const time = await visit({ state: 'unsolved', streak: 5, lastSolved: '20260225' });
  await time.advance(2500);
  await frames();
  expect(read()).toContain('Your 5 day streak was broken!');
  await tap(find(button));
  await time.advance(1000);
  await frames();
  // Whoever bought it back has nothing to start over.
  if (cash === 200) await tap(find(button === 'restoreButton' ? 'startOverButton' : 'ctaButton'));
  expect([GameEconomy.cash.value, DCStreakLogic.streak.value]).toEqual(state);
});

test('whoever still taps on "Play Now" keeps the streak that the page asks about meanwhile', async () => {
  const time = await visit({ state: 'unsolved', streak: 5, lastSolved: '20260225' });
  for (let taps = 0; taps < 6; taps++) {
    await time.advance(400);
    await frames();
    if (taps > 1) await tap(find('startOverButton'));
  }
  expect(DCStreakLogic.streak.value).toBe(5);
});

test('a streak that turns out to go on, since its last day was solved on another device, is not started over', async () => {
  const time = await visit({ state: 'unsolved', streak: 5, lastSolved: '20260225' });
  await time.advance(2500);
  await frames();
  DailyChallengeController.handleGameSyncResponse('7:1520');
  await tap(find('startOverButton'));
  await time.advance(1000);
  expect(DCStreakLogic.streak.value).toBe(5);
});
