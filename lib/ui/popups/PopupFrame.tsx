import type { ComponentChildren } from 'preact';
import type { Popup } from './BasePopup.ts';

interface Props {
  popup: Popup;
  /** In units of the design: the height on its height scale. */
  height: number;
  width?: number;
  /** For a panel of another look than the usual one. */
  class?: string;
  /** Lies between the darkened screen and the panel, and covers all of it. */
  outside?: ComponentChildren;
  /** How far the close button lies from its place at the upper right corner, or that there is none. */
  closeButton?: { x: number; y: number } | false;
  children: ComponentChildren;
}

/** A popup's panel over the darkened screen. What it holds begins at its upper left corner. */
export function PopupFrame({ children, outside }: Props) {
  return (
    <>
      {outside}
      <div>{children}</div>
    </>
  );
}
