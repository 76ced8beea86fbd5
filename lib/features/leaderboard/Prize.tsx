import * as QVThemes from '../../game/QVThemes.ts';
import present from '../../widgets/present.module.css';
import { Stars } from '../../widgets/Stars.tsx';
import { CustomTrophy } from './CustomTrophy.tsx';
import css from './Prize.module.css';

/** How far a leaf is from the cup's middle, to the right and down, how wide, and how far it is turned. */
export type Leaf = readonly [x: number, y: number, size: number, turn: number];

interface Props {
  /** "leaf", "?" or a rank. */
  icon: string;
  leaves: readonly Leaf[];
  /** Gives the point where the cup's middle is. */
  class: string;
}

const sparkles = [
  [-291, -225, 74],
  [257, -229, 48],
  [211, 64, 56],
  [-249, 45, 38],
] as const;

/** The tournament's cup in white light, among golden leaves. */
export function Prize({ icon, leaves, class: name }: Props) {
  return (
    <div class={`${css.prize} ${name}`}>
      <img class={`${css.rays} ${present.rays}`} src={QVThemes.url('rays.png')} alt="" />
      <div class={css.light} />
      <CustomTrophy class={css.cup} iconOnTrophy={icon} />
      {leaves.map(([x, y, size, turn], i) => (
        <img
          class={css.leaf}
          style={{ '--x': x, '--y': y, '--size': size, '--turn': `${turn}deg`, '--i': i }}
          src={QVThemes.url('leaf_gold.png')}
          alt=""
          key={x}
        />
      ))}
      <Stars picture="Star.png" places={sparkles} class="" />
    </div>
  );
}
