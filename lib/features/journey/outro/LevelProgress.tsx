import { useComputed } from '@preact/signals';
import { easeInOut } from '../../../../platform/motion/curves.ts';
import { moves } from '../../../../platform/motion/moves.ts';
import { passing } from '../../../../platform/motion/passing.ts';
import { mix } from '../../../../platform/motion/tweens.ts';
import { Outline } from '../../../../platform/painting/Outline.tsx';
import type { Shape } from '../../../../platform/painting/shapes.ts';
import { refs } from '../../../../platform/refs.ts';
import * as QVThemes from '../../../game/QVThemes.ts';
import { CustomProgressBar } from '../../../widgets/CustomProgressBar.tsx';
import * as QVGestureDetector from '../../../widgets/QVGestureDetector.ts';
import * as StampCollectionController from '../../collection/StampCollectionController/index.ts';
import { CurrentStampUI } from '../../collection/StampViews.tsx';
import css from './LevelProgress.module.css';
import type { OutroScreenState } from './OutroScreenState.ts';

/** How far the player has come in the country, between its flag and the gift at its end. */
export function LevelProgress({ screen }: { screen: OutroScreenState }) {
  const { puzzle, entry } = screen;
  const { levels, levelsBefore, isLastOfCountry } = puzzle;
  const done = useComputed(() => Math.ceil(screen.levels()));
  const share = () =>
    mix(shareOf(levelsBefore, levels), shareOf(levelsBefore + 1, levels), screen.levels() - levelsBefore);
  const toggle = isLastOfCountry ? undefined : QVGestureDetector.press(() => screen.toggleRewardInfo('gift_tap'));
  return (
    <div class={css.progress} ref={moves({ scale: () => screen.presence() * entry.bar.value })}>
      <CustomProgressBar name="levelBar" class={css.bar} share={share} />
      <div class={css.flag} style={{ backgroundImage: `url("${puzzle.flag}")` }} />
      <div
        class={css.gift}
        ref={refs(screen.giftBoxKey.ref, toggle, moves({ opacity: () => 1 - (entry.gift?.opacity.value ?? 0) }))}
      >
        <img src={QVThemes.url('gift_box.png')} alt="" />
      </div>
      <div class={css.count} data-key="levelCount">
        {done}/{levels}
      </div>
    </div>
  );
}

/** The fill begins under the flag and ends under the gift. */
function shareOf(done: number, levels: number): number {
  return done === levels ? 1 : (75 + (done / levels) * 738) / 888;
}

const infoFade = passing({ 0: 0, 160: 1 });

/** Tells what the gift holds: coins and a stamp. */
export function RewardInfo({ screen }: { screen: OutroScreenState }) {
  const { rewardInfo, parameters } = screen;
  const code = parameters.stampCollectedCountryCode;
  const { orientation } = StampCollectionController.getStampData(code);
  const isShown = useComputed(() => rewardInfo.value > 0);
  if (!isShown.value) return null;
  return (
    <div
      class={css.info}
      ref={refs(
        QVGestureDetector.press(() => screen.toggleRewardInfo('dialog_box')),
        moves({
          scale: () => easeInOut(rewardInfo.value),
          opacity: () => screen.presence() * infoFade(rewardInfo.ms),
        }),
      )}
    >
      <Outline
        shape={bubble}
        fill="linear-gradient(#fff, #ecffff)"
        shadow="0 0 calc(20 * var(--px)) #0004"
        class={css.bubble}
      >
        <img class={css.coin} src={QVThemes.url('coin_01.png')} alt="" />
        {code && (
          <>
            +<CurrentStampUI countryCode={code} class={css[orientation]} />
          </>
        )}
      </Outline>
    </div>
  );
}

const bubble: Shape = [
  [0, 0.0873],
  [0, 0.0391, 0.0249, 0, 0.0556, 0],
  [0.9444, 0],
  [0.9751, 0, 1, 0.0391, 1, 0.0873],
  [1, 0.7496],
  [1, 0.7979, 0.9751, 0.837, 0.9444, 0.837],
  [0.6479, 0.837],
  [0.6344, 0.837, 0.6214, 0.8447, 0.6112, 0.8587],
  [0.5151, 0.9916],
  [0.5099, 0.9989, 0.502, 0.9989, 0.4968, 0.9916],
  [0.4014, 0.8589],
  [0.3913, 0.8448, 0.3782, 0.837, 0.3646, 0.837],
  [0.0556, 0.837],
  [0.0249, 0.837, 0, 0.7979, 0, 0.7496],
];
