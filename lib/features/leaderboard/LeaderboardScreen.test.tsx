import { expect, test } from 'vitest';
import * as navigation from '../../../platform/navigation/index.ts';
import { find, frames, tap } from '../../../platform/testing/views.tsx';
import * as GameEconomy from '../../core/GameEconomy/index.ts';
import { showInGame } from '../../testing/showInGame.tsx';
import * as BasePopup from '../../widgets/popups/BasePopup.ts';
import { LeaderboardData, LeaderboardUser, ranked } from './events/LeaderboardData.ts';
import { leaderboardScreenState } from './LeaderboardScreen.ts';
import { LeaderboardScreen } from './LeaderboardScreen.tsx';
import * as tournament from './tournament/index.ts';
import * as WisdomTournament from './WisdomTournament.ts';

/** The player is the one with so many leaves among 25, who have 0, 10, 20 … 240. */
async function enter(score: number, more: Partial<LeaderboardData> = {}) {
  const others = Array.from({ length: 24 }, (_, i) => ({ refid: `${i}`, username: `Rival ${i}`, score: 10 * i }));
  const users = [{ refid: 'me', username: 'Sofia', score }, ...others];
  const lbUsersMap = ranked(users.map((user) => ({ ...LeaderboardUser.empty(), ...user })));
  const leaderboardData = {
    ...LeaderboardData.empty(),
    dataExpired: false,
    eventStartedOnClient: true,
    leaderboardId: 'room',
    userPutInLeaderBoard: true,
    userIdAtEventStart: 'me',
    userRank: [...lbUsersMap.keys()].indexOf('me') + 1,
    lbUsersMap,
    ...more,
  };
  await WisdomTournament.load();
  Object.assign(WisdomTournament.wisdomTournamentEventObj ?? {}, { leaderboardData });
  tournament.state.hasUserSeenLbAfterFinalRefreshResponse = false;
  GameEconomy.cash.value = 200;
  const { time } = await showInGame(<LeaderboardScreen />);
  await time.advance(600);
  await frames();
  return { time };
}

const cards = () => [...document.querySelectorAll('[data-row]')].map(({ textContent }) => textContent);
const edge = () => leaderboardScreenState.value?.sticky.value;

test('the player finds their own card at the edge of the list while it is out of sight', async () => {
  await enter(95);
  expect(cards()[0]).toBe('1Rival 23230500');
  expect(edge()).toBe('bottom');
  const scroll = leaderboardScreenState.value?.scroll;
  scroll?.jumpTo(12 * 60);
  await expect.poll(edge).toBe(undefined);
  scroll?.jumpTo(16 * 60);
  await expect.poll(edge).toBe('top');
});

test('whoever has won can only leave with the coins, and gets them once', async () => {
  const { time } = await enter(250, { finalRefreshRespReceived: true });
  const isBackShown = () => Number(find('backButton').parentElement?.style.opacity) > 0;
  navigation.back();
  await time.advance(2300);
  await frames();
  expect([find('continueButton').textContent, isBackShown()]).toEqual(['Collect', false]);

  await tap(find('continueButton'));
  await tap(find('continueButton'));
  expect(GameEconomy.cash.value).toBe(700);
  await time.advance(100);
  await frames();
  expect(find('storeIconCopy').textContent).toBe('680');
  await time.advance(1060);
  await frames();
  expect([find('storeIconCopy').textContent, find('continueButton').textContent]).toEqual(['700', 'Continue']);
  expect(isBackShown()).toBe(true);
});

test('no coins fly into a full wallet', async () => {
  const { time } = await enter(250, { finalRefreshRespReceived: true });
  GameEconomy.cash.value = 99_900;
  await time.advance(2300);
  await frames();
  await tap(find('continueButton'));
  await time.advance(100);
  await frames();
  expect([document.querySelector('[data-key="storeIconCopy"]'), GameEconomy.cash.value]).toEqual([null, 99_900]);
  expect(find('continueButton').textContent).toBe('Continue');
});

test('the results come while the player waits for them', async () => {
  const { time } = await enter(250, { finalRefreshPending: true });
  leaderboardScreenState.value?.endTime();
  await frames();
  expect(document.body.textContent).toContain('Calculating...');
  // Their own card lies under the cover, too.
  await tap(find('lb_reward'));
  expect(BasePopup.openPopups.value).toEqual([]);
  const event = WisdomTournament.wisdomTournamentEventObj;
  if (event) event.leaderboardData.finalRefreshRespReceived = true;
  tournament.finalRefreshRespReceivedCallback();
  await time.advance(160);
  await frames();
  expect(document.body.textContent).toContain('Results');
  expect(find('continueButton').textContent).toBe('Collect');
});
