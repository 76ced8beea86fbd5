import type { ComponentChildren } from 'preact';

interface Props {
  btnColor?: 'green' | 'blue';
  /** Gives it its size and its letters theirs. */
  class?: string;
  children: ComponentChildren;
}

/** The face of a button that wants to be pressed; what it does, an `AnimatedButton` around it does. */
export function CustomButton({ class: name, children }: Props) {
  return <span class={name}>{children}</span>;
}
