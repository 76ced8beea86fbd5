import { signal } from '@preact/signals';
import type { Stop } from './clock.ts';

/**
 * Finds one view on the screen for whoever must know where it stands: `<div ref={key.ref}>`. The label shows in the
 * page as `data-key`, for tests and tools; two keys with the same label are still two keys.
 */
export class ViewKey {
  /** The view's element while it is on the page. */
  readonly element = signal<HTMLElement | SVGElement | null>(null);

  constructor(readonly label = '') {}

  readonly ref = (element: HTMLElement | SVGElement | null): Stop => {
    if (element && this.label) element.dataset.key = this.label;
    this.element.value = element;
    return () => {
      // While one screen fades into the next, the new view has the key before the old one goes.
      if (this.element.peek() === element) this.element.value = null;
    };
  };
}
