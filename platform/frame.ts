import { signal } from '@preact/signals';

/** The phone frame that the game is drawn in. Every size and position is in CSS pixels inside it. */

export const size = signal({ width: 360, height: 780 });
/** What the device keeps of the frame's edges: notch, rounded corners, home bar. */
export const insets = signal({ top: 0, right: 0, bottom: 0, left: 0 });
/** How much of the frame's lower end the keyboard hides. */
export const keyboardHeight = signal(0);

export function isTablet(): boolean {
  return Math.min(size.peek().width, size.peek().height) >= 600;
}

/** Makes the frame in the given element and has it follow the window. */
export function attach(_root: HTMLElement): void {}

export function element(): HTMLElement {
  throw new Error('The frame is not on the page');
}
