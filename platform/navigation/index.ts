import type { Stop } from '../clock.ts';
import { AnimationController } from '../motion/AnimationController.ts';

export interface Page {
  /** The route name that observers hear. */
  name?: string;
  /** The view's name in the list of views. */
  view: string;
  props?: object;
  /** 'fade' eases in and out, 'linear' does not, 'none' shows the page at once. */
  transition?: 'fade' | 'linear' | 'none';
  duration?: number;
  reverseDuration?: number;
}

/** A page on the stack: what its opener left out is filled in. */
export type OpenPage = Page & Required<Pick<Page, 'transition' | 'duration' | 'reverseDuration'>>;

/** What was opened, to close exactly this and nothing else. */
export interface Handle {
  readonly isOpen: boolean;
  /** Resolves with the result as soon as it is closed, by whomever. */
  readonly closed: Promise<unknown>;
  close(result?: unknown): void;
}

export interface Dialog {
  view: string;
  props?: object;
  /** How long it comes, and how long it stays visible once closed. */
  duration?: number;
  /** Whether Back may close it; without this it may. */
  onBack?: () => boolean;
}

export interface Observer {
  pushed?(page: OpenPage, below?: OpenPage): void;
  replaced?(page: OpenPage, old?: OpenPage): void;
  uncovered?(page: OpenPage, popped?: OpenPage): void;
}

const handle: Handle = { isOpen: false, closed: Promise.resolve(), close() {} };

/** The views by name; each import's export of the same name is the view. */
export function setViews(_views: Record<string, () => Promise<object>>): void {}
export async function preload(..._views: string[]): Promise<void> {}

export function push(_page: Page): Handle {
  return handle;
}
export function replace(_page: Page): Handle {
  return handle;
}
export function replaceAll(_page: Page): Handle {
  return handle;
}
export function pop(_result?: unknown): boolean {
  return false;
}
export function popUntil(_name: string): void {}
export function current(): OpenPage | undefined {
  return undefined;
}
export function stack(): readonly OpenPage[] {
  return [];
}
export function showDialog(_dialog: Dialog): Handle {
  return handle;
}
export function showSheet(_sheet: Dialog): Handle {
  return handle;
}
export function insertOverlay(_view: string, _props?: object): Handle {
  return handle;
}
export function onBack(_handler: () => 'handled' | 'pass'): Stop {
  return () => {};
}
/** What browser, Escape and host call. Answers whether the game had a use for it; if not, the host closes the app. */
export function back(): boolean {
  return false;
}
export function observe(_observer: Observer): Stop {
  return () => {};
}
export function runApp(_app: Page): Handle {
  return handle;
}
/** For a view: the page that it stands on, and how far this page has come and is covered by the next. */
export function useRoute(): { page: OpenPage; enter: AnimationController; covered: AnimationController } {
  return {
    page: { view: '', transition: 'none', duration: 0, reverseDuration: 0 },
    enter: new AnimationController(0),
    covered: new AnimationController(0),
  };
}
