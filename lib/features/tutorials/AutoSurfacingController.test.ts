import { expect, test } from 'vitest';
import { type Game, startGame } from '../../testing/startGame.ts';

/** The third level of the fourth country, where players are asked for stars. */
const RATED = 48;

interface Options extends NonNullable<Parameters<typeof startGame>[0]> {
  level?: number;
  prepare?: (game: Game) => void;
}

/** A player who knows the game comes from the landing page to a puzzle. */
async function come({ level = 20, prepare, ...options }: Options = {}) {
  const game = await startGame({ ...options, run: true });
  game.GameController.setPrivacyPolicyAccepted();
  game.GameController.puzzleData.currentPuzzle = level;
  prepare?.(game);
  return { ...game, screen: open(game) };
}

function open({ navigation, GameScreen }: Game) {
  navigation.replaceAll({ name: '/GameScreen', view: 'GameScreen' });
  return new GameScreen.GameScreenState();
}

const solved = ({ RateUsController }: Game) => {
  RateUsController.canSurfaceRateUsOnPuzzleScreen.value = true;
};

test('what a solved puzzle allows waits until the puzzle is free, and then counts once', async () => {
  const game = await come({ prepare: solved });
  const { BasePopup, RateUsController, time } = game;
  const isAllowed = () => RateUsController.canSurfaceRateUsOnPuzzleScreen.value;
  const popup = BasePopup.show({ name: 'SETTINGS_POPUP', view: 'SettingsPopup' });
  await time.advance(500);
  expect(isAllowed()).toBe(true);
  popup.close();
  await time.advance(199);
  expect(isAllowed()).toBe(true);
  await time.advance(1);
  expect(isAllowed()).toBe(false);
});
