import { useLayoutEffect } from 'preact/hooks';
import { useOwned } from '../../../../platform/Owner.ts';
import { CustomProgressBar } from '../../../widgets/CustomProgressBar.tsx';
import { above } from '../../above.ts';
import { TitleScenery } from '../TitleScenery.tsx';
import css from './LoadingScreen.module.css';
import { LoadingScreenState } from './LoadingScreenState.ts';

export function LoadingScreen() {
  const { bar } = useOwned(() => new LoadingScreenState(splashProgress()));
  useLayoutEffect(() => {
    // The page's own picture of this screen has done its part.
    document.getElementById('splash')?.remove();
    // By then the first screen has taken its place.
    return above.loadRest;
  }, []);
  return (
    <TitleScenery>
      <p class={css.text}>Loading...</p>
      <CustomProgressBar share={() => bar.value} class={css.track} fill={css.fill} />
    </TitleScenery>
  );
}

/** How full the bar in the page's own picture of this screen is. */
function splashProgress(): number {
  const [filling] = document.getElementById('splash-bar')?.getAnimations({ subtree: true }) ?? [];
  return (filling?.effect?.getComputedTiming().progress ?? 0) * 0.7;
}
