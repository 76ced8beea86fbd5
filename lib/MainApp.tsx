import { useLayoutEffect } from 'preact/hooks';
import { Root } from '../platform/navigation/Root.tsx';
import * as Positioning from './coreQV/supplemental/Positioning.ts';

/** All that the player sees. */
export function MainApp() {
  useLayoutEffect(Positioning.init, []);
  return <Root />;
}
