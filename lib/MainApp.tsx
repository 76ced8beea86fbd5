import { render } from 'preact';
import { useLayoutEffect } from 'preact/hooks';
import * as frame from '../platform/frame.ts';
import * as navigation from '../platform/navigation/index.ts';
import { Root } from '../platform/navigation/Root.tsx';
import * as Positioning from './core/Positioning.ts';
import { tellOfMissingView } from './missingView.ts';
import * as preloads from './preloads.ts';
import { ScreenLoader } from './widgets/ScreenLoader.tsx';
import * as theme from './widgets/theme.ts';

/** What the game begins with. The list of all views comes after it: with their files' names it is long. */
const first = {
  LoadingScreen: () => import('./features/journey/title/LoadingScreen.tsx'),
  GameScreen: () => import('./features/puzzle/gameScreen/GameScreen.tsx'),
};

/** Draws the game into the phone frame. What comes first is there by the time it is opened. */
export function draw(): void {
  navigation.setViews(first, async () => (await import('./views.ts')).views, tellOfMissingView);
  preloads.load('LoadingScreen', 'GameScreen');
  render(<MainApp />, frame.element());
}

/** All that the player sees. */
export function MainApp() {
  useLayoutEffect(Positioning.init, []);
  useLayoutEffect(theme.follow, []);
  return <Root waiting={<ScreenLoader />} />;
}
