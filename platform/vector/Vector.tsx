import { useLayoutEffect, useRef, useState } from 'preact/hooks';
import { type Fit, Player } from './Player.ts';
import css from './Vector.module.css';

interface Props {
  /** The file: "gift_box", "gift_box.flr" or "assets/animations/gift_box.flr". */
  name: string;
  /** What it plays by itself when it appears, and anew when this changes. */
  animation?: string;
  /** With it, a screen's state can play more. */
  player?: Player;
  fit?: Fit;
  class?: string;
  /** The animation that it played by itself has ended. */
  onEnd?: () => void;
}

/** A vector animation as large as its place. */
export function Vector({ name, animation, player: given, fit, class: className = '', onEnd }: Props) {
  const [own] = useState(() => given ?? new Player());
  const player = given ?? own;
  const place = useRef<HTMLDivElement>(null);
  const whenEnded = useRef(onEnd);
  whenEnded.current = onEnd;

  useLayoutEffect(() => {
    player.open(name);
    return place.current ? player.showIn(place.current, fit) : undefined;
  }, [player, name, fit]);

  useLayoutEffect(() => {
    if (!animation) return;
    let isHere = true;
    player.play(animation).then((isWhole) => isWhole && isHere && whenEnded.current?.());
    return () => {
      isHere = false;
    };
  }, [player, name, animation]);

  return <div class={`${css.vector} ${className}`} ref={place} />;
}
