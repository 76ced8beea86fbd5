import { moves } from '../../../platform/motion/moves.ts';
import { GradientText } from '../../../platform/painting/effects.tsx';
import * as QVThemes from '../../game/QVThemes.ts';
import css from './CustomTrophy.module.css';

interface Props {
  /** "leaf", "?" or a rank. */
  iconOnTrophy: string;
  /** How large a rank is shown while it changes. */
  rankScale?: () => number;
  /** Gives it its size, and its height again as `font-size`: it is 839 wide to 728 high. */
  class: string;
}

/** The events' trophy with what is painted on it. */
export function CustomTrophy({ iconOnTrophy, rankScale = () => 1, class: name }: Props) {
  return (
    <div class={`${css.trophy} ${name}`}>
      <img class={css.cup} src={QVThemes.url('trophy.png')} alt="" />
      <Sign icon={iconOnTrophy} rankScale={rankScale} />
    </div>
  );
}

function Sign({ icon, rankScale }: { icon: string; rankScale: () => number }) {
  if (icon === 'leaf') return <img class={css.leaf} src={QVThemes.url('leaf_trophy.png')} alt="" />;
  const text = <GradientText fill="linear-gradient(#a6440f, #5f190f)">{icon}</GradientText>;
  if (icon === '?') return <div class={css.question}>{text}</div>;
  return (
    <div class={css.rank} ref={moves({ scale: rankScale })}>
      {text}
    </div>
  );
}
