import type { Player } from '../../platform/vector/Player.ts';
import { Vector } from '../../platform/vector/Vector.tsx';
import css from './ScreenConfetti.module.css';

interface Props {
  /** Two, for both sides. */
  players: readonly Player[];
  /** Gives it its place. */
  class: string;
}

/** Confetti over a whole screen. */
export function ScreenConfetti({ players, class: name }: Props) {
  return (
    <>
      {players.map((player, i) => (
        <Vector name="confetti_full_screen" player={player} class={`${css.confetti} ${name}`} key={i} />
      ))}
    </>
  );
}
