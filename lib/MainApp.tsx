import { render } from 'preact';
import { useLayoutEffect } from 'preact/hooks';
import * as frame from '../platform/frame.ts';
import * as navigation from '../platform/navigation/index.ts';
import { Root } from '../platform/navigation/Root.tsx';
import * as Positioning from './coreQV/supplemental/Positioning.ts';
import * as preloads from './ui/preloads.ts';
import * as theme from './ui/theme.ts';
import { views } from './ui/views.ts';

/** Draws the game into the phone frame. What comes first is there by the time it is opened. */
export function draw(): void {
  navigation.setViews(views);
  preloads.loadFirst();
  render(<MainApp />, frame.element());
}

/** All that the player sees. */
export function MainApp() {
  useLayoutEffect(Positioning.init, []);
  useLayoutEffect(theme.follow, []);
  return <Root />;
}
