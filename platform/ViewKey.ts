import { signal } from '@preact/signals';
import { type Elem, whileShown } from './refs.ts';

/**
 * Finds one view on the screen for whoever must know where it stands: `<div ref={key.ref}>`. The label shows in the
 * page as `data-key`, for tests and tools; two keys with the same label are still two keys.
 */
export class ViewKey {
  /** The view's element while it is on the page. */
  readonly element = signal<Elem | null>(null);
  /** While one screen fades into the next, both have a view with the key: the newer one counts. */
  private holders: Elem[] = [];

  constructor(readonly label = '') {}

  readonly ref = whileShown((element) => {
    if (this.label) element.dataset.key = this.label;
    this.hold([...this.holders, element]);
    return () => this.hold(this.holders.filter((other) => other !== element));
  });

  private hold(holders: Elem[]): void {
    this.holders = holders;
    this.element.value = holders.at(-1) ?? null;
  }
}
