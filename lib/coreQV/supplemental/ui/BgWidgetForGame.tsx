import type { ComponentChildren } from 'preact';
import * as Config from '../Config.ts';
import css from './BgWidgetForGame.module.css';

/** A help, support or consent screen, with the theme's picture behind it where the theme has one. */
export function BgWidgetForGame({ children }: { children: ComponentChildren }) {
  const picture = Config.getBgForGame();
  return (
    <main class={css.screen} style={picture && { backgroundImage: `url(${picture})` }}>
      {children}
    </main>
  );
}
