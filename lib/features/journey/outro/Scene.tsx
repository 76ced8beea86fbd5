import { useComputed } from '@preact/signals';
import type { ComponentChildren } from 'preact';
import { moves } from '../../../../platform/motion/moves.ts';
import type { Ref } from '../../../../platform/refs.ts';
import type { Player } from '../../../../platform/vector/Player.ts';
import { Vector } from '../../../../platform/vector/Vector.tsx';
import { CustomButton } from '../../../widgets/CustomButton.tsx';
import look from '../../../widgets/look.module.css';
import { TextBanner } from '../../../widgets/TextBanner.tsx';
import { BlurredCountry, CountryPicture } from '../CountryPicture.tsx';
import css from './Scene.module.css';

/* What every outro shows. Each piece is as large as its `scale` says. */

interface Piece {
  scale: () => number;
}

const sized = ({ scale }: Piece) => moves({ scale });

/** The country lies blurred behind the outro, as the puzzle has left it. */
export function Background({ isSharp = false }: { isSharp?: boolean }) {
  return isSharp ? <CountryPicture /> : <BlurredCountry />;
}

/** Praise, the country's name and the tree, from the top downwards. */
export function Column({ children }: { children: ComponentChildren }) {
  return <div class={css.column}>{children}</div>;
}

interface PraiseProps extends Piece {
  colors: readonly [string, string];
  isWide?: boolean;
  children: ComponentChildren;
}

export function Praise({ colors, isWide, children, ...piece }: PraiseProps) {
  return (
    <div class={css.praise} ref={sized(piece)}>
      <TextBanner gradientColors={colors} class={`${css.banner} ${isWide ? css.wide : ''}`}>
        {children}
      </TextBanner>
    </div>
  );
}

/** Holds its place also where there is nothing to tell. */
export function CountryName({ children, ...piece }: Piece & { children?: string }) {
  return (
    <div class={css.country} ref={sized(piece)}>
      {children && <div class={look.veil}>{children}</div>}
    </div>
  );
}

interface TreeProps extends Piece {
  player: Player;
  animation: string;
  wisdom: () => number;
  wisdomRef?: Ref;
}

/** The tree that grows with the player's wisdom. */
export function Tree({ player, animation, wisdom, wisdomRef, ...piece }: TreeProps) {
  const shown = useComputed(() => Math.floor(wisdom()));
  return (
    <div class={css.tree} ref={sized(piece)}>
      <Vector name="outro_tree" player={player} animation={animation} class={css.crown} />
      <div class={css.wisdom} ref={wisdomRef}>
        <b data-key="wisdom">{shown}</b>
        Wisdom
      </div>
    </div>
  );
}

interface NextProps extends Piece {
  /** Makes room for an offer above it. */
  isLow?: boolean;
  isPulsing?: boolean;
  onTap: () => void;
  children: ComponentChildren;
}

export function NextButton({ isLow, isPulsing, onTap, children, ...piece }: NextProps) {
  return (
    <div class={`${css.next} ${isLow ? css.low : ''} ${isPulsing ? css.pulsing : ''}`} ref={sized(piece)}>
      <CustomButton btnColor="green" name="continueButton" class={css.go} takesStrays onTap={onTap}>
        {children}
      </CustomButton>
    </div>
  );
}
