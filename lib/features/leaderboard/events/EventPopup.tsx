import type { ComponentChildren } from 'preact';
import { CustomButton } from '../../../widgets/CustomButton.tsx';
import type { Popup } from '../../../widgets/popups/BasePopup.ts';
import { PopupFrame } from '../../../widgets/popups/PopupFrame.tsx';
import present from '../../../widgets/present.module.css';
import css from './EventPopup.module.css';
import { TimePill } from './TimePill.tsx';

interface Props {
  popup: Popup;
  closeButton: { x: number; y: number };
  /** Until when the event runs, or that it is over. */
  time?: ComponentChildren;
  button: string;
  onTap: (popup: Popup) => void;
  /** Picture, title and text, one over the other. */
  children: ComponentChildren;
}

/** Calls players to an event, or to its results. */
export function EventPopup({ popup, closeButton, time, button, onTap, children }: Props) {
  return (
    <PopupFrame popup={popup} height={1650} width={1250} class={css.panel} closeButton={closeButton}>
      {children}
      {time && (
        <TimePill hasClock class={css.time}>
          {time}
        </TimePill>
      )}
      <div class={`${css.go} ${present.button}`}>
        <CustomButton
          name="eventButton"
          btnColor="green"
          class={css.button}
          // While the popup comes or goes, it couldn't be closed.
          isButtonTapDisabled={() => !popup.isStill()}
          onTap={() => onTap(popup)}
        >
          {button}
        </CustomButton>
      </div>
    </PopupFrame>
  );
}

/** What such a popup says. Its class gives it its height. */
export function EventText({ class: name, children }: { class: string; children: ComponentChildren }) {
  return <p class={`${css.text} ${name}`}>{children}</p>;
}
