import type { ComponentChildren } from 'preact';
import type { Ref } from '../../../platform/refs.ts';
import * as QVThemes from '../../game/QVThemes.ts';
import css from './TitleScenery.module.css';

interface Props {
  /** What moves the title. */
  titleRef?: Ref;
  children: ComponentChildren;
}

/** The game's title above all the land that there is to see. */
export function TitleScenery({ titleRef, children }: Props) {
  return (
    <main class={css.screen}>
      <img class={css.picture} src={QVThemes.url('home_bg.webp')} alt="" />
      <img class={css.title} src={QVThemes.url('game_title.png')} alt="Word Search" ref={titleRef} />
      {children}
    </main>
  );
}
