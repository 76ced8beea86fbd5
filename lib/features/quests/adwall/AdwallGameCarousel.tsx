import { useMemo } from 'preact/hooks';
import { useOwned } from '../../../../platform/Owner.ts';
import { adwallPictures } from '../../../../vexo/config/VexoAssetManager.ts';
import type { AdwallGameInfo } from '../../../../vexo/records/adwall.ts';
import { Picture } from '../common/Picture.tsx';
import { AdwallCarouselState } from './AdwallCarouselState.ts';
import css from './AdwallGameCarousel.module.css';

/** A wide picture of each game, one at a time. */
export function AdwallGameCarousel({ games, source }: { games: readonly AdwallGameInfo[]; source: string }) {
  const state = useOwned(() => new AdwallCarouselState(games, source));
  const pages = useMemo(() => state.games.map((_, i) => state.page(i)), [state]);
  return (
    <footer class={css.place}>
      <div class={css.pages} ref={state.finger} data-key="carousel">
        {state.games.map(({ id, carousel }, i) => (
          <div key={id} class={css.page} ref={pages[i]}>
            <Picture class={css.picture} pictures={adwallPictures} url={carousel} />
          </div>
        ))}
      </div>
      <div class={css.dots}>
        {state.games.map(({ id }, i) => (
          <i key={id} class={`${css.dot} ${i === state.current.value ? css.current : ''}`} />
        ))}
      </div>
    </footer>
  );
}
