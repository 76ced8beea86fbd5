import type { Fit, Player } from './Player.ts';

interface Props {
  /** The file: "gift_box", "gift_box.flr" or "assets/animations/gift_box.flr". */
  name: string;
  /** What it plays by itself when it appears, and anew when this changes. */
  animation?: string;
  /** Through which a screen's state plays more. */
  player?: Player;
  fit?: Fit;
  class?: string;
  /** The animation that it played by itself has ended. */
  onEnd?: () => void;
}

/** A vector animation as large as its place. */
export function Vector({ class: name }: Props) {
  return <div class={name} />;
}
