import type { ComponentChildren } from 'preact';
import * as pictures from '../platform/pictures.ts';
import css from './Panel.module.css';

interface Props {
  /** Lies over a game that goes on. Otherwise it takes the game's place, and the title stays in sight. */
  isOverGame?: boolean;
  title: string;
  text: string;
  /** Buttons, the most important one first. */
  children: ComponentChildren;
}

/** Speaks of the game in its own colours. */
export function Panel({ isOverGame, title, text, children }: Props) {
  return (
    <div class={isOverGame ? css.dialog : css.screen}>
      <section class={css.panel}>
        <h2>{title}</h2>
        <img src={pictures.url('questcenter/game.png')} alt="" />
        <p>{text}</p>
        {children}
      </section>
    </div>
  );
}
