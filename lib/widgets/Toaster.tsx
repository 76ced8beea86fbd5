import { moves } from '../../platform/motion/moves.ts';
import { passing } from '../../platform/motion/passing.ts';
import { useOwned } from '../../platform/Owner.ts';
import { TintedImage } from '../../platform/painting/effects.tsx';
import * as Positioning from '../core/Positioning.ts';
import * as QVThemes from '../game/QVThemes.ts';
import css from './Toaster.module.css';
import { IMAGE, ToasterState } from './Toaster.ts';

/**
 * The card that slides down over a puzzle screen and back, when `Toaster.show` is called. `onEnd` tells that it is out
 * of sight again, and that the next one may come.
 */
export function Toaster({ onEnd }: { onEnd?: () => void }) {
  const { slide, toast } = useOwned(() => new ToasterState(onEnd));
  if (!toast.value) return null;
  const { image, text, isFromRace } = toast.value;
  const url = QVThemes.url(image);
  const top = movement();
  return (
    <div class={css.card} data-key="toaster" ref={moves({ transform: () => `translateY(${top(slide.ms)}px)` })}>
      {isFromRace ? (
        <span class={css.water}>
          <img src={url} alt="" />
        </span>
      ) : (
        <TintedImage class={css.image} url={url} fill="linear-gradient(#f2217d, #6d39ff)" />
      )}
      <p class={css.text}>
        {text.split(IMAGE).flatMap((piece, i) => (i ? [<img key={piece} src={url} alt="" />, piece] : piece))}
      </p>
      {!isFromRace && (
        <TintedImage class={css.tick} url={QVThemes.url('icon_tick.png')} fill="linear-gradient(#15da80, #0cc1a5)" />
      )}
    </div>
  );
}

/** It settles a little above where it came to, and dips before it goes. */
function movement() {
  const low = Positioning.getTopPadding() + Positioning.getValueInPixel(40);
  const [hidden, rest] = [-Positioning.getDefaultHeightDim(220), low - Positioning.getDefaultHeightDim(40)];
  return passing({ 0: hidden, 250: low, 500: rest, 1500: rest, 1750: low, 2000: hidden });
}
