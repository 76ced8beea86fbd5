import type { ComponentChildren } from 'preact';
import { CustomButton } from './CustomButton.tsx';
import css from './FooterArea.module.css';
import look from './look.module.css';

interface Props {
  /** Without a text there is no button. */
  ctaText?: string;
  ctaTapFunction: () => void;
  /** Green, for the way into the game. */
  isActiveCTA: boolean;
  /** The button leads nowhere for now. */
  isCTATextDisabled?: boolean;
  textAboveCTAWidget?: ComponentChildren;
  /** Whether it stands on the navigation bar. */
  isNavBarShown?: boolean;
}

/** The dusk at the lower end of a screen, with the button that leads on. */
export function FooterArea({
  ctaText,
  ctaTapFunction,
  isActiveCTA,
  isCTATextDisabled,
  textAboveCTAWidget,
  isNavBarShown = true,
}: Props) {
  return (
    <footer class={`${look.dusk} ${isNavBarShown ? css.raised : ''}`}>
      <div class={css.above}>{textAboveCTAWidget}</div>
      {ctaText && (
        <CustomButton
          name="ctaButton"
          btnColor={isActiveCTA ? 'green' : 'blue'}
          class={`${css.button} ${isCTATextDisabled ? css.dimmed : ''}`}
          onTap={ctaTapFunction}
        >
          {ctaText}
        </CustomButton>
      )}
    </footer>
  );
}
