import { useLayoutEffect, useRef, useState } from 'preact/hooks';
import { Player } from './Player.ts';
import css from './Vector.module.css';
import type { Fit } from './View.ts';

interface Props {
  /** A packaged file's name, or a downloaded one's path. */
  name: string;
  /** What it plays by itself when it appears, and anew when this changes. */
  animation?: string;
  /** With it, a screen's state can play more. */
  player?: Player;
  fit?: Fit;
  class?: string;
}

/** A vector animation as large as its place. */
export function Vector({ name, animation, player: given, fit, class: className = '' }: Props) {
  const [own] = useState(() => given ?? new Player());
  const player = given ?? own;
  const place = useRef<HTMLDivElement>(null);

  useLayoutEffect(() => {
    player.open(name);
    return place.current ? player.showIn(place.current, fit) : undefined;
  }, [player, name, fit]);

  useLayoutEffect(() => {
    if (animation) player.play(animation);
  }, [player, name, animation]);

  return <div class={`${css.vector} ${className}`} ref={place} />;
}
