import { effect } from '@preact/signals';
import { useLayoutEffect, useState } from 'preact/hooks';
import { useOwned } from '../../../../platform/Owner.ts';
import { whileShown } from '../../../../platform/refs.ts';
import { above } from '../../above.ts';
import { TitleScenery } from '../TitleScenery.tsx';
import css from './LoadingScreen.module.css';
import { FILLING, LoadingScreenState } from './LoadingScreenState.ts';

export function LoadingScreen() {
  const screen = useOwned(() => new LoadingScreenState(splashProgress()));
  const [filling] = useState(() => fillingOf(screen));
  useLayoutEffect(() => {
    // The page's own picture of this screen has done its part.
    document.getElementById('splash')?.remove();
    // By then the first screen has taken its place.
    return above.loadRest;
  }, []);
  return (
    <TitleScenery>
      <p class={css.text}>Loading...</p>
      <div class={css.track}>
        <div class={css.fill} ref={filling} />
      </div>
    </TitleScenery>
  );
}

/** The browser moves the bar by itself: frames of the game's own would hold up what the bar waits for. */
function fillingOf({ stretch }: LoadingScreenState) {
  return whileShown((element) =>
    effect(() => {
      const { from, to } = stretch.value;
      const transform = [from, to].map((share) => `translateX(${100 * share - 100}%)`);
      const filling = element.animate({ transform }, { duration: FILLING * (to - from), fill: 'forwards' });
      // Below the next one, it would be seen again for a moment.
      return () => filling.cancel();
    }),
  );
}

/** How full the bar in the page's own picture of this screen is. */
function splashProgress(): number {
  const [filling] = document.getElementById('splash-bar')?.getAnimations({ subtree: true }) ?? [];
  const begin = filling?.startTime;
  // The page's own account of it stands still while the page is busy.
  return typeof begin === 'number' ? Math.min(0.7, (performance.now() - begin) / FILLING) : 0;
}
