import { moves } from '../../../../platform/motion/moves.ts';
import { mix } from '../../../../platform/motion/tweens.ts';
import { Vector } from '../../../../platform/vector/Vector.tsx';
import * as Positioning from '../../../core/Positioning.ts';
import * as QVThemes from '../../../game/QVThemes.ts';
import { CustomButton } from '../../../widgets/CustomButton.tsx';
import { Doubled } from '../../../widgets/Doubled.tsx';
import look from '../../../widgets/look.module.css';
import { StoreIconBlock } from '../../store/StoreIconBlock.tsx';
import type { OutroScreenState } from './OutroScreenState.ts';
import scene from './Scene.module.css';
import type { VideoOffer } from './VideoOffer.ts';
import css from './VideoOfferViews.module.css';

interface Props {
  screen: OutroScreenState;
}

/** A booster or coins for watching a video. */
export function VideoOfferButton({ screen }: Props) {
  const { offer, buttons, presence } = screen;
  if (!offer.isOpen.value) return null;
  const size = moves({ scale: () => presence() * buttons.offerScale() });
  return (
    <div class={`${css.place} ${buttons.isPulsing.value ? scene.pulsing : ''}`} ref={size}>
      <CustomButton
        name="videoOffer"
        class={css[offer.kind]}
        isButtonTapDisabled={buttons.isOfferNew}
        onTap={() => offer.take()}
      >
        <img class={css.film} src={QVThemes.url('icon_w2e.png')} alt="" />
        {offer.kind === 'hint' && 'Boosted Hint'}
        {offer.kind === 'wind' && 'FREE Power-Up'}
        {offer.kind === 'coins' && (
          <>
            FREE
            <img class={css.coin} src={QVThemes.url('coin_01.png')} alt="" />
            {offer.coins}
          </>
        )}
      </CustomButton>
      {offer.kind !== 'coins' && <Duration offer={offer} />}
    </div>
  );
}

/** What the booster does, and how long. */
function Duration({ offer }: { offer: VideoOffer }) {
  return (
    <div class={`${look.pill} ${css.duration}`}>
      {offer.kind === 'wind' ? (
        <img class={css.fan} src={QVThemes.url('icon_hint_fan.png')} alt="" />
      ) : (
        <Doubled class={css.twice} />
      )}
      {offer.time}
    </div>
  );
}

/** What the video has brought: a booster dives into the way on, coins fly to the others. */
export function VideoReward({ screen }: Props) {
  const { offer, presence } = screen;
  const isCoins = offer.kind === 'coins';
  return (
    <div class={css.reward} ref={moves({ opacity: presence })}>
      {isCoins && <StorePlace />}
      {offer.isRewardShown.value && (
        <>
          <Light offer={offer} />
          {!isCoins && <Badge offer={offer} />}
        </>
      )}
    </div>
  );
}

/** The outro shows no coins until some arrive. Then they are where the puzzle had them. */
function StorePlace() {
  return (
    <div class={look.last} style={{ visibility: 'hidden' }}>
      <StoreIconBlock onTap={() => {}} />
    </div>
  );
}

function Light({ offer }: { offer: VideoOffer }) {
  const isCoins = offer.kind === 'coins';
  const opacity = isCoins ? offer.flight.coins : offer.flight.light;
  return (
    <div class={`${css.light} ${isCoins ? css.lower : ''}`} ref={moves({ opacity: () => opacity.value })}>
      <Vector name="rays" animation="Rays_Animation" />
      <img src={QVThemes.url('glow.png')} alt="" />
      {isCoins && <span class={css.amount}>+{offer.coins}</span>}
    </div>
  );
}

function Badge({ offer }: { offer: VideoOffer }) {
  const { badge, way, scale } = offer.flight;
  const transform = () => {
    const { getDefaultHeightDim: h, height } = Positioning;
    // From the middle of the light to that of the button.
    const y = mix(h(1425), height.peek() - h(750) - Positioning.getValueInPixel(88), way.value);
    return `translateY(${y}px) scale(${scale.value})`;
  };
  return (
    <div class={css.badge} ref={moves({ transform, opacity: () => badge.value })}>
      <img src={QVThemes.url('icon_hint_normal.png')} alt="" />
      <Duration offer={offer} />
    </div>
  );
}
