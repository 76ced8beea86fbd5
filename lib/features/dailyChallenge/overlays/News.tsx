import type { ComponentChildren } from 'preact';
import type { Ref } from '../../../../platform/refs.ts';
import { Vector } from '../../../../platform/vector/Vector.tsx';
import * as QVThemes from '../../../game/QVThemes.ts';
import { CustomButton } from '../../../widgets/CustomButton.tsx';
import look from '../../../widgets/look.module.css';
import { TextBanner } from '../../../widgets/TextBanner.tsx';
import css from './News.module.css';
import type { OverlayState } from './OverlayState.ts';

interface Props {
  state: OverlayState;
  title: string;
  text: string;
  /** When the text appears, and with it the button. */
  textAt?: number;
  button: string;
  onTap: () => void;
  /** What doesn't fade with the rest. */
  outside?: ComponentChildren;
  children: ComponentChildren;
}

/** A piece of news: a picture between a title and what it means. */
export function News({ state, title, text, textAt = 550, button, onTap, outside, children }: Props) {
  return (
    <Cover state={state} outside={outside}>
      <h2 class={css.title} ref={state.appears(250)}>
        {title}
      </h2>
      {children}
      <p class={css.text} ref={state.appears(textAt)}>
        {text}
      </p>
      <div class={css.button} ref={state.popsUp(textAt)}>
        <CustomButton name="newsButton" btnColor="green" class={css.wide} onTap={onTap}>
          {button}
        </CustomButton>
      </div>
    </Cover>
  );
}

/** Covers the page for as long as the player hasn't answered. */
export function Cover({ state, outside, children }: Pick<Props, 'state' | 'outside' | 'children'>) {
  return (
    <section class={css.news} inert={state.isAnswered}>
      <div ref={state.presence}>
        <div class={css.shade} ref={state.appears(0)} />
        <div class={css.banner} ref={state.popsUp(165)}>
          <TextBanner gradientColors={['#d11f14', '#f3544f']} class={look.ribbon}>
            Daily Challenge
          </TextBanner>
        </div>
        {children}
      </div>
      {outside}
    </section>
  );
}

/** Around the shield. */
export function Light({ motion }: { motion: Ref }) {
  return (
    <div class={css.light} ref={motion}>
      <img class={css.glow} src={QVThemes.url('glow.png')} alt="" />
      <Vector name="rays" animation="Rays_Animation" />
    </div>
  );
}
