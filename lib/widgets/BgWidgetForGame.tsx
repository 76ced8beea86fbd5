import { effect } from '@preact/signals';
import type { ComponentChildren } from 'preact';
import { useLayoutEffect } from 'preact/hooks';
import { useRoute } from '../../platform/navigation/index.ts';
import * as Config from '../core/Config.ts';
import * as Positioning from '../core/Positioning.ts';
import * as QVThemes from '../game/QVThemes.ts';
import css from './BgWidgetForGame.module.css';

/** A help, support or consent screen, with the theme's picture behind it where the theme has one. */
export function BgWidgetForGame({ children }: { children: ComponentChildren }) {
  const { enter } = useRoute();
  // As long as the game still shows behind it, the game's design holds, or everything there would jump.
  useLayoutEffect(
    () => effect(() => (enter.status === 'completed' ? Positioning.useShortDesign() : undefined)),
    [enter],
  );
  const picture = Config.getBgForGame();
  return (
    <main class={css.screen} style={picture && { backgroundImage: `url(${QVThemes.url(picture)})` }}>
      {children}
    </main>
  );
}
