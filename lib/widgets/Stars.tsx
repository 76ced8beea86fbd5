import * as QVThemes from '../game/QVThemes.ts';
import css from './Stars.module.css';

interface Props {
  /** White on colours, golden on white. */
  picture: 'Star.png' | 'sparkle.png';
  /** How far each is from the point that its class gives them, right and down, and how wide. */
  places: readonly (readonly [x: number, y: number, size: number])[];
  class: string;
}

/** They open and close by turns. */
export function Stars({ picture, places, class: name }: Props) {
  return (
    <div class={`${css.sky} ${name}`}>
      {places.map(([x, y, size]) => (
        <img
          class={css.star}
          style={{ '--x': x, '--y': y, '--size': size }}
          src={QVThemes.url(picture)}
          alt=""
          key={`${x} ${y}`}
        />
      ))}
    </div>
  );
}
