import { signal } from '@preact/signals';
import { AnimationController } from '../motion/AnimationController.ts';
import type { ViewName } from './views.ts';

export interface Page {
  /** The route name that observers hear. */
  name?: string;
  /** The view's name in the list of views. */
  view: ViewName;
  props?: object;
  /** 'fade' eases in and out, 'linear' does not, 'none' shows the page at once. */
  transition?: 'fade' | 'linear' | 'none';
  duration?: number;
  reverseDuration?: number;
  /** The page is drawn at once, but comes in only when this has settled. */
  mayEnter?: Promise<void>;
  /** The player can't go on without it: what can't be loaded yet is asked for again. */
  isNeeded?: boolean;
  /** Whether what lies below is out of focus meanwhile. */
  blursBelow?: () => boolean;
  /** It opens in the game itself, also while something else runs in the game's place. */
  isOfGame?: boolean;
}

/** A page on the stack: what its opener left out is filled in. */
export type OpenPage = Page & Required<Pick<Page, 'transition' | 'duration' | 'reverseDuration'>>;

/** What was opened, to close exactly this and nothing else. */
export interface Handle {
  readonly isOpen: boolean;
  /** Resolves with the result as soon as it is closed, in whatever way. */
  readonly closed: Promise<unknown>;
  close(result?: unknown): void;
}

export class Opened implements Handle {
  private readonly open = signal(true);
  private resolve: (result: unknown) => void = () => {};
  readonly closed = new Promise<unknown>((resolve) => {
    this.resolve = resolve;
  });

  /** `leave` takes it off the screen. */
  constructor(private readonly leave: () => void) {}

  get isOpen(): boolean {
    return this.open.value;
  }

  close(result?: unknown): void {
    if (!this.open.peek()) return;
    this.end(result);
    this.leave();
  }

  /** Counts as closed from now on. The caller takes it off the screen. */
  end(result?: unknown): void {
    this.open.value = false;
    this.resolve(result);
  }
}

/** One view above others, from its opening until it has wholly left the screen. */
export class Layer extends Opened {
  readonly enter: AnimationController;
  /** Runs with the `enter` of the page above. */
  readonly covered = new AnimationController(0);
  /** The page that it covers, and those that it covers for good. */
  below: Layer | undefined;
  replaced: readonly Layer[] = [];

  constructor(
    readonly kind: 'page' | 'dialog' | 'sheet' | 'overlay',
    readonly page: OpenPage,
    leave: (layer: Layer) => void,
    readonly mayClose = () => true,
  ) {
    super(() => leave(this));
    this.enter = new AnimationController(page.duration, { reverseDuration: page.reverseDuration });
  }

  /** Its view stands: from now on it moves in. */
  begin(onEnd: () => void): void {
    if (!this.isOpen) return;
    this.enter.forward().then(onEnd);
    if (!this.below) return;
    this.below.covered.duration = this.page.duration;
    this.below.covered.forward();
  }

  dispose(): void {
    this.enter.dispose();
    this.covered.dispose();
  }
}
