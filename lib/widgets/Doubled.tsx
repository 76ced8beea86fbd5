import { TintedImage } from '../../platform/painting/effects.tsx';
import * as QVThemes from '../game/QVThemes.ts';
import css from './Doubled.module.css';

/** The star on a boosted hint: twice as many letters. */
export function Doubled({ class: name }: { class: string }) {
  const star = QVThemes.url('star_banner.png');
  return (
    <span class={`${css.star} ${name}`} style={{ backgroundImage: `url("${star}")` }}>
      <TintedImage class={css.color} url={star} fill="linear-gradient(#f2217d, #6d39ff)" />
      <small>x</small>
      <span>2</span>
    </span>
  );
}
