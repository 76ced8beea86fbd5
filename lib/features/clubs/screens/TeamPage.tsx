import type { ComponentChildren } from 'preact';
import * as frame from '../../../../platform/frame.ts';
import { RemoteImage } from '../../../../platform/images.tsx';
import { Blurred } from '../../../../platform/painting/effects.tsx';
import * as Positioning from '../../../core/Positioning.ts';
import { BackButton, RoundButton } from '../../../widgets/TopBarWidgets.tsx';
import * as HowToPlayClanPopup from '../popups/HowToPlayClanPopup.ts';
import * as TeamConfig from '../TeamConfig.ts';
import css from './TeamPage.module.css';

interface Props {
  title: string;
  onBack?: () => void;
  /** At the header's right end. */
  right?: ComponentChildren;
  /** Whether the clubhouse is out of focus: many words stand before it. */
  isBlurred?: boolean;
  children: ComponentChildren;
}

/** A page of the clubs: the header above, the clubhouse behind, and all of it above the keyboard. */
export function TeamPage({ title, onBack, right, isBlurred = false, children }: Props) {
  const scenery = <RemoteImage class={css.scenery} url={TeamConfig.getBackgroundImage()} />;
  return (
    <main
      class={`${css.page} ${frame.isTablet() ? css.tablet : ''}`}
      style={{ paddingBottom: `${frame.keyboardHeight.value}px` }}
    >
      {isBlurred ? (
        <Blurred sigma={Positioning.getValueInPixel(14)} class={css.scenery}>
          {scenery}
        </Blurred>
      ) : (
        scenery
      )}
      <header class={css.bar}>
        {onBack && <BackButton onTap={onBack} />}
        <h1>{title}</h1>
        {right}
      </header>
      {children}
    </main>
  );
}

interface ButtonProps {
  name: string;
  /** What it says to a player who can't see it. */
  label: string;
  /** The address of the picture on it. */
  icon: string;
  onTap: () => void;
  class?: string;
}

/** One of the round buttons of these pages. */
export function TeamButton({ label, icon, ...button }: ButtonProps) {
  return (
    <RoundButton aria-label={label} {...button}>
      <RemoteImage class={css.face} url={icon} />
    </RoundButton>
  );
}

/** Tells how clubs work. */
export function InfoButton() {
  return (
    <TeamButton
      name="infoButton"
      label="How clubs work"
      icon={TeamConfig.getInfoIcon()}
      class={css.right}
      onTap={() => HowToPlayClanPopup.show()}
    />
  );
}
