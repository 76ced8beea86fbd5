import { expect, test } from 'vitest';
import * as navigation from '../../../platform/navigation/index.ts';
import { find, frames, tap } from '../../../platform/testing/views.tsx';
import * as QVServerTime from '../../core/QVServerTime.ts';
import { showInGame } from '../../testing/showInGame.tsx';
import * as BasePopup from '../../widgets/popups/BasePopup.ts';
import { LeaderboardUser } from '../leaderboard/events/LeaderboardData.ts';
import * as RiverRace from './RiverRace.ts';
import * as RiverRaceFrameInfoPopup from './RiverRaceFrameInfoPopup.ts';
import * as race from './race/index.ts';

test('the call to a race goes when the race is over', async () => {
  const { time } = await showInGame();
  const now = time.epoch() / 1000;
  QVServerTime.useClientTimeForTesting.value = true;
  await RiverRace.load();
  const configMap = { eventId: 1, st: now, et: now + 60 };
  race.riverRaceEventObj.startNextEvent({ configMap, endTimeOffset: 0, useServerTime: false, version: 1 });
  await navigation.preload('RiverRaceStartPopup');
  RiverRace.showStartPopup();
  await frames();
  await time.advance(59_000);
  expect(find('popup').textContent).toContain('0h 1m');
  await time.advance(3000);
  expect(BasePopup.openPopups.value).toEqual([]);
});

test('the button of a popup works once, and not before the popup stands', async () => {
  const { time } = await showInGame();
  await RiverRace.load();
  await navigation.preload('RiverRaceStartPopup');
  let taps = 0;
  const onTap = (popup: BasePopup.Popup) => {
    taps++;
    popup.close();
  };
  BasePopup.show({ name: 'RIVER_RACE_START_POPUP', view: 'RiverRaceStartPopup', props: { isNewSeason: false, onTap } });
  await frames();
  const button = find('eventButton');
  await tap(button);
  expect(taps).toBe(0);
  await time.advance(600);
  await tap(button);
  await tap(button);
  expect(taps).toBe(1);
});

/** The player hears that a season is over, and has wheels in a race that they haven't looked at. */
async function endSeason({ isInLastRace }: { isInLastRace: boolean }) {
  const opened: string[] = [];
  const viewsOf = (name: string) => ({ [name]: async () => ({ [name]: () => void opened.push(name) }) });
  const { time } = await showInGame(null, {
    views: { ...viewsOf('SeasonBestFrameOverlay'), ...viewsOf('RiverRaceScreen') },
  });
  await RiverRace.load();
  await navigation.preload('RiverRaceEndPopup');
  const lbUsersMap = new Map([['me', { ...LeaderboardUser.empty(), refid: 'me', score: 4 }]]);
  Object.assign(race.riverRaceEventObj.leaderboardData, {
    eventStartedOnClient: true,
    userIdAtEventStart: 'me',
    lbUsersMap,
  });
  Object.assign(race.state, { shouldShowSeasonEndPopup: true, isLastRiverRaceOfTheSeason: isInLastRace });
  RiverRace.showEndPopup();
  await frames();
  await time.advance(600);
  const press = async (button: string) => {
    await tap(find(button));
    await time.advance(600);
    await frames(2);
    return opened;
  };
  return { press };
}

test('the end of a season leads to its best frame, though the next race has begun by then', async () => {
  const { press } = await endSeason({ isInLastRace: false });
  expect(await press('eventButton')).toEqual(['SeasonBestFrameOverlay']);
});

test('the end of a season leads to its last race while that has results to show', async () => {
  const { press } = await endSeason({ isInLastRace: true });
  expect(await press('eventButton')).toEqual(['RiverRaceScreen']);
});

test('whoever closes the news of a season’s end has yet to see what the next race has brought', async () => {
  const { press } = await endSeason({ isInLastRace: false });
  expect(await press('closeButton')).toEqual(['SeasonBestFrameOverlay']);
  expect(race.hasUserScoreChangedSinceLastView()).toBe(true);
});

test('the frames are explained, also before any are known', async () => {
  const { time } = await showInGame();
  await navigation.preload('RiverRaceFrameInfoPopup');
  RiverRaceFrameInfoPopup.show();
  await frames();
  await time.advance(600);
  await tap(find('gotIt'));
  expect(BasePopup.openPopups.value).toEqual([]);
});
