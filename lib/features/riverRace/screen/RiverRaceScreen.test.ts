import { expect, test } from 'vitest';
import { type Game, startGame } from '../../../testing/startGame.ts';
import { LeaderboardUser } from '../../leaderboard/events/LeaderboardData.ts';
import type { RiverRaceScreenState } from './RiverRaceScreenState.ts';

interface Race {
  score: number;
  viewed?: number;
  /** 0 for treasures, 1 for season frames and treasures, 2 for frames alone. */
  variant?: number;
  tokens?: number;
  areResultsThere?: boolean;
  isLastOfSeason?: boolean;
}

/** A race that the player is in, with three others, of whom nobody has come to the finish. */
async function start({ score, viewed = score, variant = 1, tokens = 0, ...race }: Race): Promise<Game> {
  const game = await startGame({ run: true, now: '2026-04-07T10:00' });
  const { FramesLogic, RiverRace, time } = game;
  await RiverRace.load();
  await time.advance(3000);
  const { riverRaceEventObj: event, state } = game.race;
  const now = time.epoch() / 1000;
  const configMap = { eventId: 1, st: now, et: now + (race.isLastOfSeason ? -1 : 3600) };
  event.startNextEvent({ configMap, endTimeOffset: 0, useServerTime: false, version: 1 });
  const scores = { me: score, a: 40, b: 30, c: 20 };
  const rows = Object.entries(scores).map(([refid, score]) => ({ ...LeaderboardUser.empty(), refid, score }));
  Object.assign(event.leaderboardData, {
    eventStartedOnClient: true,
    userPutInLeaderBoard: true,
    userIdAtEventStart: 'me',
    userRank: 1,
    lbUsersMap: new Map(rows.map((row) => [row.refid, row])),
  });
  Object.assign(state, {
    userBoatSequence: ['me', 'a', 'b', 'c'],
    isFirstView: false,
    lastViewedScore: viewed,
    riverRaceV2Variant: variant,
    lastSeasonIdPlayed: FramesLogic.seasonShownId(),
    eventFinalRefreshRespReceived: race.areResultsThere ?? false,
    isLastRiverRaceOfTheSeason: race.isLastOfSeason ?? false,
  });
  FramesLogic.addToCurrentSeasonTokens(tokens);
  FramesLogic.updateTokensCollectedUsingWheels(variant ? score : 0);
  return game;
}

function open({ RiverRaceScreenState, navigation }: Game): RiverRaceScreenState {
  navigation.replaceAll({ name: '/RiverRaceScreen', view: 'RiverRaceScreen' });
  return new RiverRaceScreenState();
}

const page = ({ navigation }: Game) => navigation.current()?.name;

test('the boat sails from where the player last saw it, and only once', async () => {
  const game = await start({ score: 40, viewed: 25 });
  const first = open(game);
  await game.time.advance(999);
  expect(first.animations.fleet.wheels()).toBe(25);
  await game.time.advance(1100);
  expect(first.animations.fleet.wheels()).toBe(40);
  first.dispose();
  expect(open(game).animations.fleet.wheels()).toBe(40);
});

test('an empty lane has a guest, and the first look at a race finds all boats at the start', async () => {
  const game = await start({ score: 0 });
  game.race.state.isFirstView = true;
  const scores = (screen: RiverRaceScreenState) => screen.lanes.value.map(({ score }) => score);
  const first = open(game);
  expect(scores(first)).toEqual([0, 0, 0, 0, 0]);
  expect(first.lanes.value[4]).toMatchObject({ rank: 5, user: { username: 'Guest...' } });
  first.dispose();
  expect(scores(open(game))).toEqual([0, 40, 30, 20, 0]);
});

test('a winner has coins and tokens at once, sees them celebrated frame by frame, and then leaves', async () => {
  const game = await start({ score: 75, viewed: 60, tokens: 22, areResultsThere: true });
  const { FramesLogic, GameEconomy, navigation, time } = game;
  navigation.setViews({ FrameCollectionOverlay: async () => ({ FrameCollectionOverlay: () => null }) });
  const before = GameEconomy.cash.value;
  const screen = open(game);
  expect([GameEconomy.cash.value - before, FramesLogic.state.currentSeasonFrameTokensCollected]).toEqual([150, 52]);
  const { frames, reward } = screen.animations;
  await time.advance(10_000);
  reward.claim();
  await time.advance(1400);
  const tokens = [];
  // Two frames are reached. The last one waits for its celebration, and the rest of the tokens for that.
  for (let i = 0; i < 4; i++) {
    await time.advance(4000);
    tokens.push(frames.tokens());
    screen.backButtonAction();
  }
  expect([tokens[0], tokens.at(-1), page(game)]).toEqual([30, 40, '/RiverRaceScreen']);
  screen.animations.playPlayerCardScaleAnimation();
  await time.advance(5000);
  expect([frames.tokens(), screen.animations.backOpacity()]).toEqual([52, 1]);
  screen.backButtonAction();
  expect(page(game)).not.toBe('/RiverRaceScreen');
});

test('a medal that is left before it has wholly come is not followed by coins, and the bar is filled once', async () => {
  const game = await start({ score: 75, variant: 2, tokens: 22, areResultsThere: true });
  const { frames, reward } = open(game).animations;
  await game.time.advance(3300);
  reward.claim();
  const tokens = [];
  for (let i = 0; i < 20; i++) {
    await game.time.advance(300);
    tokens.push(frames.tokens());
  }
  expect(tokens).toEqual(tokens.toSorted((a, b) => a - b));
});

test('a treasure that another device has paid is a medal here, which stays until the player goes on', async () => {
  const game = await start({ score: 75, variant: 0, areResultsThere: true });
  const { GameEconomy, race, time } = game;
  race.riverRaceEventObj.getMyData().gameSpecificData.claimed = 'true';
  const before = GameEconomy.cash.value;
  const screen = open(game);
  const { reward } = screen.animations;
  await time.advance(1000);
  screen.continueOrCollect();
  await time.advance(10_000);
  expect(reward.isOpen.value).toBe(true);
  reward.claim();
  await time.advance(200);
  expect([reward.isOpen.value, GameEconomy.cash.value]).toEqual([false, before]);
});

test('results that come while the boat sails are celebrated once, when it has arrived', async () => {
  const game = await start({ score: 75, viewed: 25 });
  const { reward } = open(game).animations;
  await game.time.advance(1500);
  game.race.state.eventFinalRefreshPending = true;
  game.race.refreshResponseCallback();
  await game.time.advance(2000);
  expect(reward.isOpen.value).toBe(false);
  await game.time.advance(6000);
  reward.claim();
  await game.time.advance(2000);
  expect(reward.isOpen.value).toBe(false);
});

test('whoever came to the finish before the race was over need not wait for its end to see their boat arrive', async () => {
  const game = await start({ score: 75, viewed: 60, areResultsThere: true });
  const { riverRaceEventObj: event, areResultsComing } = game.race;
  event.endCurrentEvent(event.leaderboardData.eventDetails);
  const { fleet } = open(game).animations;
  await game.time.advance(2500);
  expect([areResultsComing.value, fleet.wheels()]).toEqual([false, 75]);
});

test('whoever looks at other frames is brought back to see their tokens come', async () => {
  const game = await start({ score: 30, tokens: 22, areResultsThere: true });
  const { scroll } = open(game).animations.frames;
  const { offset } = scroll;
  scroll.jumpTo(offset + 2000);
  await game.time.advance(2500);
  expect(scroll.offset).toBe(offset);
});

test('without frames, the treasure is paid when the player collects it, and only once', async () => {
  const game = await start({ score: 75, variant: 0, areResultsThere: true });
  const before = game.GameEconomy.cash.value;
  const screen = open(game);
  await game.time.advance(1000);
  screen.backButtonAction();
  expect([page(game), game.GameEconomy.cash.value]).toEqual(['/RiverRaceScreen', before]);
  screen.continueOrCollect();
  screen.continueOrCollect();
  await game.time.advance(6000);
  expect(game.GameEconomy.cash.value).toBe(before + 150);
  screen.continueOrCollect();
  expect(page(game)).not.toBe('/RiverRaceScreen');
});

test.each([
  { score: 20, variant: 0 },
  { score: 20, variant: 1 },
  { score: 30, variant: 1 },
  { score: 30, variant: 1, viewed: 10 },
])('results that come while the player waits leave a way out: $score wheels, variant $variant', async (race) => {
  const game = await start(race);
  game.race.state.eventFinalRefreshPending = true;
  const screen = open(game);
  await game.time.advance(1000);
  game.race.riverRaceEventObj.getUserData('a').score = 60;
  game.race.refreshResponseCallback();
  expect(screen.lanes.value[1]?.score).toBe(60);
  // The celebration of a new frame can't be loaded.
  await game.time.advance(12_000);
  const { backOpacity, buttonOpacity, buttonScale } = screen.animations;
  expect([backOpacity(), buttonOpacity(), buttonScale()]).toEqual([1, 1, 1]);
});

test('whoever goes back while the celebration of a new frame is loaded is not held by the race', async () => {
  const game = await start({ score: 30, areResultsThere: true });
  game.navigation.setViews({ FrameCollectionOverlay: () => new Promise(() => {}) });
  const screen = open(game);
  await game.time.advance(12_000);
  game.navigation.back();
  await game.time.advance(5000);
  screen.continueOrCollect();
  expect(page(game)).not.toBe('/RiverRaceScreen');
});

test.each(['/LandingPageRevamp', '/GameScreen'] as const)(
  'Back leads to %s, where the player came from',
  async (name) => {
    const game = await start({ score: 20 });
    game.GameController.loadPuzzle();
    game.navigation.replaceAll({ name, view: 'UnknownRoute' });
    const screen = open(game);
    await game.time.advance(1000);
    screen.backButtonAction();
    expect(page(game)).toBe(name);
  },
);
