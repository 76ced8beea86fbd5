import { easeInOut } from '../../platform/motion/curves.ts';
import { moves } from '../../platform/motion/moves.ts';
import { sequence } from '../../platform/motion/tweens.ts';
import { useOwned } from '../../platform/Owner.ts';
import { TintedImage } from '../../platform/painting/effects.tsx';
import * as Positioning from '../core/Positioning.ts';
import * as QVThemes from '../game/QVThemes.ts';
import css from './Toaster.module.css';
import { IMAGE, ToasterState } from './Toaster.ts';

/**
 * The card that slides down over a puzzle screen and back; what it shows is asked for by `Toaster.show`. Its screen
 * hears when it is out of sight again, for the next one.
 */
export function Toaster({ onEnd }: { onEnd?: () => void }) {
  const { slide, toast } = useOwned(() => new ToasterState(onEnd));
  if (!toast.value) return null;
  const { image, text, isPlain } = toast.value;
  const url = QVThemes.url(image);
  return (
    <div class={css.card} data-key="toaster" ref={moves({ transform: () => `translateY(${topAt(slide.value)}px)` })}>
      {isPlain ? (
        <img class={css.image} src={url} alt="" />
      ) : (
        <TintedImage class={css.image} url={url} fill="linear-gradient(#f2217d, #6d39ff)" />
      )}
      <p class={css.text}>
        {text.split(IMAGE).flatMap((piece, i) => (i ? [<img key={piece} src={url} alt="" />, piece] : piece))}
      </p>
      {!isPlain && (
        <TintedImage class={css.tick} url={QVThemes.url('icon_tick.png')} fill="linear-gradient(#15da80, #0cc1a5)" />
      )}
    </div>
  );
}

/** It settles a little above where it came to, and dips before it goes. */
function topAt(progress: number): number {
  const low = Positioning.getTopPadding() + Positioning.getValueInPixel(40);
  const [hidden, rest] = [-Positioning.getDefaultHeightDim(220), low - Positioning.getDefaultHeightDim(40)];
  return sequence(progress, [
    { weight: 1, from: hidden, to: low, curve: easeInOut },
    { weight: 1, from: low, to: rest, curve: easeInOut },
    { weight: 4, from: rest, to: rest },
    { weight: 1, from: rest, to: low, curve: easeInOut },
    { weight: 1, from: low, to: hidden, curve: easeInOut },
  ]);
}
