import type { ComponentChildren } from 'preact';
import { CustomButton } from '../../../widgets/CustomButton.tsx';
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

/** Covers the page with a piece of news: a picture between a title and what it means. */
export function News({ state, title, text, textAt = 550, button, onTap, outside, children }: Props) {
  return (
    <section class={css.news} inert={state.isAnswered}>
      <div ref={state.presence}>
        <div class={css.shade} ref={state.appears(0)} />
        <Banner state={state} />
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
      </div>
      {outside}
    </section>
  );
}

export function Banner({ state }: { state: OverlayState }) {
  return (
    <div class={css.banner} ref={state.popsUp(165)}>
      <TextBanner gradientColors={['#d11f14', '#f3544f']} class={css.ribbon}>
        Daily Challenge
      </TextBanner>
    </div>
  );
}
