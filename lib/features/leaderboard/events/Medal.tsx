import type { Ref } from '../../../../platform/refs.ts';
import * as QVThemes from '../../../game/QVThemes.ts';
import css from './Medal.module.css';

const pictures = ['medal_gold.png', 'medal_silver.png', 'medal_bronze.png'] as const;

interface Props {
  rank: number;
  /** Gives it its place, and its size by `font-size`. */
  class: string;
  ref?: Ref | undefined;
}

/** A place in an event: the first three stand on medals. */
export function Medal({ rank, class: name, ref }: Props) {
  const picture = pictures[rank - 1];
  return (
    <b class={`${css.medal} ${picture ? css.won : ''} ${name}`} ref={ref}>
      {picture && <img src={QVThemes.url(picture)} alt="" />}
      {rank}
    </b>
  );
}
