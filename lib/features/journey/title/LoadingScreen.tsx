import { effect } from '@preact/signals';
import { useLayoutEffect, useState } from 'preact/hooks';
import { mix } from '../../../../platform/motion/tweens.ts';
import { useRoute } from '../../../../platform/navigation/index.ts';
import { useOwned } from '../../../../platform/Owner.ts';
import { refs, whileShown } from '../../../../platform/refs.ts';
import { above } from '../../above.ts';
import { TitleScenery } from '../TitleScenery.tsx';
import css from './LoadingScreen.module.css';
import { FILLING, filledAt, LIMIT, LINGERING, LoadingScreenState } from './LoadingScreenState.ts';

export function LoadingScreen() {
  const screen = useOwned(() => new LoadingScreenState(splashProgress()));
  const route = useRoute();
  const [filling] = useState(() => refs(fillingOf(screen), endOf(route)));
  useLayoutEffect(() => {
    // The page's own picture of this screen has done its part.
    document.getElementById('splash')?.remove();
    // By then the first screen has taken its place.
    return above.loadLateFeatures;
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
      const { from, to, since } = stretch.value;
      const duration = FILLING * (to - from);
      // The very last of it fills when the game is there.
      const filling =
        to < 1
          ? linger(element, [from, to, LIMIT], duration, LINGERING)
          : linger(element, [from, mix(from, 1, 0.6), 0.99], duration, 2000);
      // By itself it would begin with the next picture, and a busy page makes the bar wait for that.
      filling.startTime = since;
      // Below the next one, it would be seen again for a moment.
      return () => filling.cancel();
    }),
  );
}

/** Fills the bar from the first share to the second, and then slower and slower to the third. */
function linger(element: Element, shares: number[], duration: number, lingering: number): Animation {
  const whole = duration + lingering;
  return run(element, shares, whole, { offset: [0, duration / whole], easing: ['linear', 'ease-out'] });
}

function run(element: Element, shares: number[], duration: number, pace: PropertyIndexedKeyframes = {}): Animation {
  const transform = shares.map((share) => `translateX(${100 * share - 100}%)`);
  return element.animate({ transform, ...pace }, { duration, fill: 'both' });
}

/** The game comes in over the screen. */
function endOf({ covered }: ReturnType<typeof useRoute>) {
  return whileShown((element) =>
    effect(() => {
      if (covered.status !== 'dismissed') run(element, [1], 100);
    }),
  );
}

/** How full the bar in the page's own picture of this screen is. */
function splashProgress(): number {
  const [filling] = document.getElementById('splash-bar')?.getAnimations({ subtree: true }) ?? [];
  const begin = filling?.startTime;
  // The page's own account of it stands still while the page is busy.
  return typeof begin === 'number' ? filledAt(performance.now(), { from: 0, to: 0.7, since: begin }) : 0;
}
