import { useLayoutEffect } from 'preact/hooks';
import { BgWidgetForGame } from '../../../widgets/BgWidgetForGame.tsx';
import { LLPHome } from './LLPHome.tsx';
import { init } from './LLPHomeState.ts';

/** The map of levels, which the app around the game may open in place of the game. */
export function LLPApp() {
  useLayoutEffect(init, []);
  return (
    <BgWidgetForGame>
      <LLPHome />
    </BgWidgetForGame>
  );
}
