import type { ComponentChildren } from 'preact';

interface Props {
  title: ComponentChildren;
  /** Without one, a way back stands there. */
  leading?: ComponentChildren;
  action?: ComponentChildren;
}

/** The title bar of help, support and privacy screens. */
export function QVAppBar({ title }: Props) {
  return <header>{title}</header>;
}
