import { useLayoutEffect } from 'preact/hooks';
import { Root } from '../platform/navigation/Root.tsx';
import * as Positioning from './coreQV/supplemental/Positioning.ts';
import * as theme from './ui/theme.ts';

/** All that the player sees. */
export function MainApp() {
  useLayoutEffect(Positioning.init, []);
  useLayoutEffect(theme.follow, []);
  return <Root />;
}
