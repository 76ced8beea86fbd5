import type { ComponentChildren } from 'preact';
import { AnimatedButton, type ButtonProps } from './AnimatedButton.tsx';
import look from './look.module.css';
import css from './SideButton.module.css';

interface Props extends Omit<ButtonProps, 'class'> {
  /** On the pill over its lower edge. */
  label?: ComponentChildren;
}

/** The dark round buttons along the edges of the landing page and the outro, around their picture. */
export function SideButton({ label, children, ...button }: Props) {
  return (
    <AnimatedButton {...button} class={css.button}>
      {children}
      {label && <span class={`${look.pill} ${css.label}`}>{label}</span>}
    </AnimatedButton>
  );
}
