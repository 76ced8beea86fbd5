import { useLayoutEffect } from 'preact/hooks';
import * as navigation from '../../../platform/navigation/index.ts';
import { CustomButton } from '../../widgets/CustomButton.tsx';
import { CloseButton } from '../../widgets/popups/PopupComponents.tsx';
import css from './Card.module.css';
import * as FtueController from './FtueController.ts';
import * as stepTouches from './stepTouches.ts';

interface Props {
  /** Stressed between two bars. */
  text: string;
  class?: string;
  style?: object;
  /** What its tail points at: how far that lies from the screen's left edge, in pixels. */
  tail?: number;
  hasButton?: boolean;
  mayClose?: boolean;
}

/** What a step of the tutorials says. */
export function Card({ text, class: name = '', style, tail, hasButton, mayClose }: Props) {
  const [before, stressed, after] = text.split('|');
  // Otherwise Back would leave the page below, or do nothing.
  useLayoutEffect(() => (mayClose ? navigation.onBack(close) : undefined), [mayClose]);
  return (
    <section
      class={`${css.card} ${hasButton ? css.long : ''} ${name}`}
      style={{ ...style, '--tail': `${tail}px` }}
      data-key="ftueCard"
      role="alert"
      onPointerDown={stepTouches.touchCard}
    >
      {tail !== undefined && (
        <svg class={css.tail} viewBox="0 0 130 70" aria-hidden="true">
          <path d="M0 70 16 14Q21-4 36 9L130 70Z" />
        </svg>
      )}
      <p class={css.text}>
        {before}
        <b>{stressed}</b>
        {after}
      </p>
      {hasButton && (
        <CustomButton
          btnColor="green"
          name="gotItButton"
          class={css.button}
          onTap={() => FtueController.hideFtue(false)}
        >
          Got it!
        </CustomButton>
      )}
      {mayClose && (
        <div class={css.corner}>
          <CloseButton onTap={close} />
        </div>
      )}
    </section>
  );
}

const close = () => stepTouches.close('close');
