import { type ReadonlySignal, useComputed } from '@preact/signals';
import type { ComponentChildren } from 'preact';
import { useState } from 'preact/hooks';
import { moves } from '../../../../platform/motion/moves.ts';
import { Path } from '../../../../platform/motion/Path.ts';
import type { Point } from '../../../../platform/motion/tweens.ts';
import { TintedImage } from '../../../../platform/painting/effects.tsx';
import { refs } from '../../../../platform/refs.ts';
import { Vector } from '../../../../platform/vector/Vector.tsx';
import * as Positioning from '../../../core/Positioning.ts';
import * as Util from '../../../core/Util/index.ts';
import * as QVThemes from '../../../game/QVThemes.ts';
import * as TrackUtil from '../../../game/TrackUtil/index.ts';
import * as QVGestureDetector from '../../../widgets/QVGestureDetector.ts';
import * as StampCollectionController from '../../collection/StampCollectionController/index.ts';
import { CollectedStampUI } from '../../collection/StampViews.tsx';
import type { Entry } from './entry.ts';
import css from './Gift.module.css';
import * as OutroScreen from './OutroScreen.ts';
import type { OutroScreenState } from './OutroScreenState.ts';

interface Props {
  screen: OutroScreenState;
  gift: NonNullable<Entry['gift']>;
}

/** What the player gets for a country: coins, and its stamp where there are stamps. */
export function Gift(props: Props) {
  const { isInStampVariant } = props.screen.parameters;
  return (
    <>
      {!isInStampVariant && <Rays {...props} />}
      <Box {...props} />
      {isInStampVariant ? <Treasure {...props} /> : <Coins {...props} />}
    </>
  );
}

function Rays({ screen, gift }: Props) {
  const isSeen = useComputed(() => gift.rays.value > 0);
  if (!isSeen.value) return null;
  return (
    <div class={css.rays} ref={moves({ scale: () => 0.7 * gift.rays.value, opacity: screen.presence })}>
      <Vector name="rays" animation="Rays_Animation" />
    </div>
  );
}

/** Flies from the end of the bar to the middle of the screen, to be opened there. */
function Box({ screen, gift }: Props) {
  const [motion] = useState(() => {
    let path: Path | undefined;
    return moves({
      transform() {
        // Before it leaves the bar, that isn't there either.
        if (gift.opacity.value === 0) return 'scale(0)';
        path ??= pathFrom(Util.getMidPositions(screen.giftBoxKey), screen.parameters.isInStampVariant);
        const { x, y } = path.at(gift.way.value);
        return `translate(${x}px, ${y}px) scale(${gift.scale.value / 3.2})`;
      },
      opacity: () => screen.presence() * gift.opacity.value,
    });
  });
  return (
    <div class={css.box} ref={motion}>
      <Vector
        name="gift_box"
        player={screen.giftBox}
        animation={screen.isEntering ? 'Gift_Box_Red_Static' : 'Gift_Box_Red_Open_Static'}
      />
      <div class={css.touch} ref={tracked('gift_tap')} />
    </div>
  );
}

function pathFrom(icon: Point, isInStampVariant: boolean): Path {
  const { getDefaultHeightDim: h, getDefaultWidthDim: w, getValueInPixel: p } = Positioning;
  if (!isInStampVariant) {
    const end = { x: w(720), y: h(1000) + p(350) + Math.max(0, Positioning.paddingNotch.peek()) };
    return new Path([icon, { x: icon.x, y: end.y }, end]);
  }
  const y = icon.y - w(30);
  return new Path([
    { x: icon.x, y },
    { x: (icon.x + w(720)) / 2, y: y - h(500) },
    { x: w(720), y },
  ]);
}

interface RisingProps {
  screen: OutroScreenState;
  way: ReadonlySignal<number>;
  /** How far it drifts aside for what it rises. */
  drift?: number;
  size?: number;
  class: string;
  children: ComponentChildren;
}

/** Grows out of the box while it rises. */
function Rising({ screen, way, drift = 0, size = 1, class: name, children }: RisingProps) {
  const transform = () => {
    const height = Positioning.getDefaultHeightDim(450) * way.value;
    return `translate(${drift * height}px, ${-height}px) scale(${size * way.value})`;
  };
  return (
    <div class={`${css.rising} ${name}`} ref={moves({ transform, opacity: screen.presence })}>
      {children}
    </div>
  );
}

function Coins({ screen, gift }: Props) {
  return (
    <Rising screen={screen} way={gift.coins} class={css.coins}>
      <span data-key="countryReward">{screen.puzzle.reward}</span>
      <img src={QVThemes.url('coin_01.png')} alt="" ref={tracked('coin_tap')} />
    </Rising>
  );
}

function Treasure({ screen, gift }: Props) {
  const code = screen.parameters.stampCollectedCountryCode;
  const { orientation } = StampCollectionController.getStampData(code);
  return (
    <>
      <Rising screen={screen} way={gift.coins} drift={code ? -0.7 : 0} size={code ? 1 : 1.5} class={css.treasure}>
        <img class={css.light} src={QVThemes.url('rays.png')} alt="" />
        <img class={css.light} src={QVThemes.url('glow.png')} alt="" />
        <img class={css.coin} src={QVThemes.url('coin_01.png')} alt="" ref={tracked('coin_tap')} />
        <span data-key="countryReward">+{screen.puzzle.reward}</span>
      </Rising>
      {code && (
        <Rising screen={screen} way={gift.stamp} drift={0.6} class={css.stamp}>
          <TintedImage url={QVThemes.url('glow.png')} fill="#d5fbff" class={css.glow} />
          <div
            ref={refs(
              OutroScreen.stampGiftKey.ref,
              QVGestureDetector.soundingPress(() => screen.openStampOverlay()),
            )}
          >
            <CollectedStampUI
              countryCode={code}
              trackingParams={{ trackOrder: 'country_complete' }}
              showNewTag
              class={css[orientation]}
            />
          </div>
        </Rising>
      )}
    </>
  );
}

/** The touch does nothing, but it is tracked. */
function tracked(family: string) {
  return QVGestureDetector.press(() => TrackUtil.sendDialogTracking('country_complete', family));
}
