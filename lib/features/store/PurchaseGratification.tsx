import { useLayoutEffect, useState } from 'preact/hooks';
import { afterFrame } from '../../../platform/clock.ts';
import { easeInOut, easeOutBack } from '../../../platform/motion/curves.ts';
import { moves } from '../../../platform/motion/moves.ts';
import { passing } from '../../../platform/motion/passing.ts';
import * as navigation from '../../../platform/navigation/index.ts';
import { Player } from '../../../platform/vector/Player.ts';
import * as QVThemes from '../../game/QVThemes.ts';
import { CustomButton } from '../../widgets/CustomButton.tsx';
import look from '../../widgets/look.module.css';
import present from '../../widgets/present.module.css';
import { ScreenConfetti } from '../../widgets/ScreenConfetti.tsx';
import { TextBanner } from '../../widgets/TextBanner.tsx';
import css from './PurchaseGratification.module.css';
import type { Gratification } from './PurchaseGratification.ts';

interface Props {
  state: Gratification;
}

const appearance = passing({ 0: 0, 160: 1 });
const growth = passing({ 240: 0, 660: 1 }, easeOutBack);

const appears = ({ enter }: Gratification, delay = 0) => moves({ opacity: () => appearance(enter.ms - delay) });
const grows = ({ enter }: Gratification, delay = 0) => moves({ scale: () => growth(enter.ms - delay) });

export function PurchaseGratification({ state }: Props) {
  const { isNoAds, pack } = state.goods;
  const [confetti] = useState(() => [new Player(), new Player()]);
  useLayoutEffect(
    () =>
      afterFrame(() => {
        state.enter.forward(0);
        state.after(240, () => {
          for (const player of confetti) player.play('Purchase_Confetti');
        });
      }),
    [state, confetti],
  );
  useLayoutEffect(() => navigation.onBack(() => state.close()), [state]);
  return (
    <section class={css.screen} ref={moves({ opacity: () => 1 - easeInOut(state.exit.value) })}>
      <div class={css.dusk} ref={appears(state)} />
      <div class={css.light} ref={appears(state)}>
        <img class={`${css.rays} ${present.rays}`} src={QVThemes.url('rays.png')} alt="" />
      </div>
      {/* Below words and numbers, so that they stay readable. */}
      <ScreenConfetti players={confetti} class={css.confetti} />
      <Rewards state={state} />
      <div class={css.banner} ref={grows(state)}>
        <TextBanner gradientColors={['#e44e16', '#fdca46']} class={look.ribbon}>
          Congratulations!
        </TextBanner>
      </div>
      <h1 class={css.headline} ref={grows(state, 80)}>
        Your purchase was successful
      </h1>
      {isNoAds ? (
        <p class={css.promise} ref={appears(state, 580)}>
          You are now enjoying the
          <br />
          Ad-free experience!
        </p>
      ) : (
        <h2 class={css.name} ref={appears(state, 420)}>
          {pack?.name || 'COIN PACK'}
        </h2>
      )}
      <div class={css.bottom} ref={grows(state, isNoAds ? 500 : 340)}>
        <CustomButton name="continueButton" btnColor="green" class={css.continue} onTap={() => state.close()}>
          Continue
        </CustomButton>
      </div>
    </section>
  );
}

/** The contents of a pack, up to three; or a single large picture. */
function Rewards({ state }: Props) {
  const { isNoAds, pack, contents } = state.goods;
  if (isNoAds) return <img class={css.noAds} src={QVThemes.url('icon_no_ads.png')} alt="" ref={grows(state)} />;
  const rewards = [
    { icon: 'coin_01.png', label: 'Coins', count: contents.coins },
    { icon: 'icon_hint_normal.png', label: 'Hints', count: contents.normalHints },
    { icon: 'icon_hint_burst.png', label: 'Burst hints', count: contents.burstHints },
  ] as const;
  return (
    <div class={css.rewards}>
      {rewards
        .filter(({ count }) => count > 0)
        .map(({ icon, label, count }, i) => (
          <div class={`${css.reward} ${pack ? '' : css.large}`} ref={grows(state, 100 * i)} key={icon}>
            <img class={`${css.icon} ${label === 'Coins' ? '' : css.disc}`} src={QVThemes.url(icon)} alt={label} />
            {count}
          </div>
        ))}
    </div>
  );
}
