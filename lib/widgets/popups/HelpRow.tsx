import type { ComponentChildren } from 'preact';
import css from './HelpRow.module.css';

interface Props {
  /** Lies in the row's own light. Its class gives it its place there. */
  picture: ComponentChildren;
  /** In an `em` stands what the player collects. */
  children: ComponentChildren;
  /** Gives the row its place and width, and with `--text` where its text begins. */
  class: string;
}

/** A step in a popup that tells how something is played. The steps come up one after the other. */
export function HelpRow({ picture, children, class: name }: Props) {
  return (
    <div class={`${css.row} ${name}`}>
      {picture}
      <p class={css.text}>{children}</p>
    </div>
  );
}
