import type { ComponentChildren } from 'preact';
import * as frame from '../platform/frame.ts';
import css from './Face.module.css';

/** In a box of 24 × 24. */
const icons = {
  bag: 'M5.5 8.5h13l1 11.5h-15zM8.5 11V7.5a3.5 3.5 0 0 1 7 0V11',
  ticket: 'M4 7.5h16v3a1.5 1.5 0 0 0 0 3v3H4v-3a1.5 1.5 0 0 0 0-3zM14 7.5v9',
  person: 'M12 12a4 4 0 1 0 0-8 4 4 0 0 0 0 8zM4.5 20a7.5 5.5 0 0 1 15 0z',
};

interface CardProps {
  icon: keyof typeof icons;
  title: string;
  text?: string | undefined;
  /** A sheet stands at the lower edge. */
  isSheet?: boolean;
  onLeave(): void;
  children: ComponentChildren;
}

/** A question of the app's own. */
export function Card({ icon, title, text, isSheet, onLeave, children }: CardProps) {
  return (
    <div
      class={isSheet ? css.atEdge : css.inMiddle}
      // It stands in the middle of what the keyboard leaves.
      style={{ paddingBottom: `${frame.keyboardHeight.value}px` }}
    >
      <button type="button" class={css.shade} aria-label="Close" onClick={onLeave} />
      <section class={css.card}>
        <svg class={css.icon} viewBox="0 0 24 24" aria-hidden="true">
          <path d={icons[icon]} />
        </svg>
        <h2>{title}</h2>
        {text && <p>{text}</p>}
        {children}
      </section>
    </div>
  );
}

export function Choice({ isMain, onTap, children }: { isMain?: boolean; onTap(): void; children: ComponentChildren }) {
  return (
    <button type="button" class={isMain ? css.main : css.choice} onClick={onTap}>
      {children}
    </button>
  );
}
