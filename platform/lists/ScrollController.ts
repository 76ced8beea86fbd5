import type { Stop } from '../clock.ts';
import type { Curve } from '../motion/curves.ts';

export type ScrollEvent = 'start' | 'update' | 'end';

/**
 * Where a list stands, in pixels from its beginning: from the bottom in a list that begins there. It belongs to a
 * screen's state, which may ask and move it whether the list is on the page or not.
 */
export class ScrollController {
  constructor(
    readonly startOffset = 0,
    readonly axis: 'vertical' | 'horizontal' = 'vertical',
  ) {}

  /** Whoever reads it in an effect or a view follows it. */
  get offset(): number {
    return this.startOffset;
  }

  /** How much there is beyond the view. */
  get remaining(): number {
    return 0;
  }

  jumpTo(_offset: number): void {}

  async animateTo(_offset: number, _options: { duration: number; curve?: Curve }): Promise<void> {}

  onScroll(_listener: (event: ScrollEvent) => void): Stop {
    return () => {};
  }

  /** For a plain element that scrolls: `<div class={css.words} ref={scroll.ref}>`. */
  readonly ref = (_element: HTMLElement | null): Stop => {
    return () => {};
  };

  dispose(): void {}
}
