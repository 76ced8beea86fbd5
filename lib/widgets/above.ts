import type { POPUPS } from './popups/BasePopup.ts';

/** What the widgets need from the features above them. */
interface Above {
  handlePopupOpen(): void;
  handlePopupClose(): void;
  /** Its caller has heard of it too: what has waited for it may come. */
  goOnAfterPopup(name: POPUPS): void;
}

export let above: Above;

export function handOver(given: Above): void {
  above = given;
}
