import { expect, test } from 'vitest';
import { startGame } from '../../testing/startGame.ts';

/** On the puzzle there is a video to watch. */
async function play(variant: number, runtimes = 'none') {
  const game = await startGame({
    files: { '/flutter-27-local-QVRuntime.json': JSON.stringify({ r: runtimes }) },
    experiments: { button_nudge: variant, quest_centre: 1 },
    run: true,
  });
  const { ButtonNudgeLogic, GameAds, navigation } = game;
  navigation.replaceAll({ name: '/GameScreen', view: 'GameScreen' });
  GameAds.isEligibleToSeeW2eIcon.value = true;
  GameAds.isW2eAddAvailableLocal.value = 1;
  return { ...game, isNudged: () => ButtonNudgeLogic.checkAndShowButtonNudge('W2E') };
}

test('the next video draws the eye three minutes after the last', async () => {
  const { ButtonNudgeLogic, isNudged, time, leaveAndGetRows } = await play(1, 'bnw2e,20');
  expect([isNudged(), isNudged()]).toEqual([true, true]);
  ButtonNudgeLogic.sendButtonNudgeRuntimeTracking('W2E');
  ButtonNudgeLogic.resetW2eTimer();
  expect(isNudged()).toBe(false);
  ButtonNudgeLogic.sendButtonNudgeRuntimeTracking('W2E');
  await time.advance(179_000);
  expect(isNudged()).toBe(false);
  await time.advance(1000);
  expect(isNudged()).toBe(true);
  const rows = await leaveAndGetRows();
  expect(rows.flatMap((row) => row.match(/:(?:nudge|runtime):1:1:(puzzle:.+?):100:/)?.[1] ?? [])).toEqual([
    'puzzle:N_N_Y:glow:animation',
    'puzzle:w2e:nudge:',
    'puzzle:w2e:no_nudge:',
    'puzzle:N_N_Y:glow:animation',
  ]);
});

test('quests and the next video draw the eye side by side', async () => {
  const { ButtonNudgeLogic, GameController, isNudged, VexoFeatures } = await play(1);
  GameController.currentLevelToShow.value = 40;
  VexoFeatures.showNewTag.value = true;
  expect([ButtonNudgeLogic.checkAndShowButtonNudge('QC'), isNudged()]).toEqual([true, true]);
});

test.each([
  { variant: 1, runtimes: 'bn1,1;bn2,0:1', look: [false, true] },
  { variant: 2, runtimes: 'bn1,0:0;bn2,1:1', look: [false, false] },
])('in variant $variant, with $runtimes, nudges glow and move: $look', async ({ variant, runtimes, look }) => {
  const { ButtonNudgeLogic } = await play(variant, runtimes);
  expect([ButtonNudgeLogic.isGlow, ButtonNudgeLogic.isAnimated]).toEqual(look);
});

test('without the experiment nothing draws the eye', async () => {
  const { isNudged } = await play(0);
  expect(isNudged()).toBe(false);
});
