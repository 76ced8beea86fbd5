import type { POPUPS } from './popups/BasePopup.ts';

/** What the widgets need from the features above them. */
interface Above {
  handlePopupOpen(): void;
  handlePopupClose(): void;
  /** The popup's own callbacks have run: what has waited for its end may come. */
  goOnAfterPopup(name: POPUPS): void;
}

export let above: Above;

export function handOver(given: Above): void {
  above = given;
}
