import { batch, type Signal, signal } from '@preact/signals';
import { after, afterFrame, type Stop } from '../clock.ts';
import * as frame from '../frame.ts';
import { AnimationController } from '../motion/AnimationController.ts';
import { type Curve, linear } from '../motion/curves.ts';
import { clamp, mix } from '../motion/tweens.ts';
import { whileShown } from '../refs.ts';

type ScrollEvent = 'start' | 'update' | 'end';

/** Older browsers don't tell when a list has come to rest: it has when it hasn't moved for this long. */
const PAUSE = 150;

/**
 * Where a list stands, in pixels from its beginning: from the bottom in a list that begins there. It belongs to a
 * screen's state, which may ask and move it whether the list is on the page or not.
 */
export class ScrollController {
  private readonly place: Signal<number>;
  private readonly content = signal(0);
  private readonly view = signal(0);
  private readonly listeners = new Set<(event: ScrollEvent) => void>();
  private element: HTMLElement | null = null;
  /** Whether the list begins at its far end: the browser then counts backwards. */
  private isReversed = false;
  private isScrolling = false;
  private endRun: Stop | undefined;
  private endPause: Stop = () => {};

  constructor(
    startOffset = 0,
    readonly axis: 'vertical' | 'horizontal' = 'vertical',
  ) {
    this.place = signal(startOffset);
  }

  /** Whoever reads it in an effect or a view follows it. */
  get offset(): number {
    return this.place.value;
  }

  /** How much there is beyond the view. */
  get remaining(): number {
    return Math.max(0, this.content.value - this.view.value - this.offset);
  }

  /** How much of the list its view shows, from 0 to 1. */
  get share(): number {
    return this.view.value / (this.content.value || 1);
  }

  /** How long the view on the list is; until it is on the page, as long as the frame. */
  get viewLength(): number {
    const { width, height } = frame.size.value;
    return this.view.value || (this.axis === 'vertical' ? height : width);
  }

  jumpTo(offset: number): void {
    this.endRun?.();
    this.put(offset);
  }

  /** Goes after what has moved down by so much, or up. */
  follow(distance: number): void {
    const { element } = this;
    if (!element || distance === 0) return;
    this.measure(element);
    this.put(this.place.peek() + (this.isReversed ? -distance : distance));
  }

  /** Resolves when it is there, or when a finger has stopped it. */
  animateTo(offset: number, { duration, curve = linear }: { duration: number; curve?: Curve }): Promise<void> {
    this.endRun?.();
    const from = this.place.peek();
    const run = new AnimationController(duration);
    const stop = run.onValue((t) => this.put(mix(from, offset, curve(t))));
    return new Promise((resolve) => {
      this.endRun = () => {
        this.endRun = undefined;
        run.dispose();
        stop();
        resolve();
      };
      run.forward().then(this.endRun);
    });
  }

  onScroll(listener: (event: ScrollEvent) => void): Stop {
    this.listeners.add(listener);
    return () => this.listeners.delete(listener);
  }

  /** Calls when the list has come to rest at another place: nearer to its beginning or to its end. */
  onMoved(listener: (towards: 'begin' | 'end') => void): Stop {
    let before = 0;
    return this.onScroll((event) => {
      if (event === 'start') before = this.remaining;
      if (event === 'end' && this.remaining !== before) listener(this.remaining > before ? 'begin' : 'end');
    });
  }

  /** For a plain element that scrolls: `<div class={css.words} ref={scroll.ref}>`. */
  readonly ref = whileShown((element: HTMLElement) => {
    element.dataset.scrolls = this.axis;
    this.element = element;
    this.isReversed = getComputedStyle(element).flexDirection.endsWith('-reverse');
    this.measure(element);
    if (this.standsAt(element) !== this.place.peek()) this.put(this.place.peek());
    // A frame later: what changes with the measures may change them again.
    const resizes = new ResizeObserver(() => afterFrame(() => this.measure(element)));
    for (const part of [element, ...element.children]) resizes.observe(part);
    const end = new AbortController();
    const options = { signal: end.signal, passive: true };
    const interrupt = () => this.endRun?.();
    const wheel = ({ deltaX, deltaY }: WheelEvent) => {
      interrupt();
      // A mouse has only one wheel, whichever way the list goes.
      if (this.axis === 'horizontal' && deltaX === 0) element.scrollLeft += deltaY;
    };
    element.addEventListener('scroll', () => this.keepUp(element), options);
    element.addEventListener('scrollend', () => this.rest(), options);
    element.addEventListener('pointerdown', interrupt, options);
    element.addEventListener('wheel', wheel, options);
    return () => {
      end.abort();
      resizes.disconnect();
      if (this.element === element) this.element = null;
    };
  });

  dispose(): void {
    this.endRun?.();
    this.listeners.clear();
  }

  private put(offset: number): void {
    const { element } = this;
    this.place.value = element ? clamp(offset, 0, Math.max(0, this.content.peek() - this.view.peek())) : offset;
    if (!element) return;
    const place = this.isReversed ? -offset : offset;
    if (this.axis === 'vertical') element.scrollTop = place;
    else element.scrollLeft = place;
  }

  private standsAt({ scrollTop, scrollLeft }: HTMLElement): number {
    return Math.abs(this.axis === 'vertical' ? scrollTop : scrollLeft);
  }

  private measure(element: HTMLElement): void {
    const { clientWidth, clientHeight, scrollWidth, scrollHeight } = element;
    batch(() => {
      this.view.value = this.axis === 'vertical' ? clientHeight : clientWidth;
      this.content.value = this.axis === 'vertical' ? scrollHeight : scrollWidth;
    });
  }

  private keepUp(element: HTMLElement): void {
    this.measure(element);
    // Some lists move in a single step: whoever hears of the start still finds the old place.
    if (!this.isScrolling) this.tell('start');
    this.isScrolling = true;
    // During a run of its own it knows better where it stands: browsers round.
    if (!this.endRun) this.place.value = this.standsAt(element);
    this.tell('update');
    if ('onscrollend' in element) return;
    this.endPause();
    this.endPause = after(PAUSE, () => this.rest());
  }

  private rest(): void {
    if (this.endRun || !this.isScrolling) return;
    this.isScrolling = false;
    this.tell('end');
  }

  private tell(event: ScrollEvent): void {
    for (const listener of [...this.listeners]) listener(event);
  }
}
