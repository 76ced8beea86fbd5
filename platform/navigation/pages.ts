import type { Stop } from '../clock.ts';
import { hideKeyboard } from '../frame.ts';
import { type App, appOf, drop, dropReplaced, lastOpen, running, start } from './apps.ts';
import { type Handle, Layer, type OpenPage, type Page } from './Layer.ts';

/** Hears of pages, and of nothing that opens above them. */
export interface Observer {
  pushed?(page: OpenPage, below?: OpenPage): void;
  replaced?(page: OpenPage, old?: OpenPage): void;
  uncovered?(page: OpenPage, popped?: OpenPage): void;
}

export function push(page: Page): Handle {
  const app = appOf(page);
  const below = lastOpen(app.pages);
  const layer = open(app, page, []);
  for (const observer of [...app.observers]) observer.pushed?.(layer.page, below?.page);
  return layer;
}

/** Puts a page in the place of the current one. */
export function replace(page: Page): Handle {
  const app = appOf(page);
  const old = lastOpen(app.pages);
  const layer = open(app, page, old ? [old] : []);
  for (const observer of [...app.observers]) observer.replaced?.(layer.page, old?.page);
  return layer;
}

/** Puts a page in the place of all others, and of the dialogs and sheets that lie above them. */
export function replaceAll(page: Page): Handle {
  const app = appOf(page);
  closeDialogs(app);
  const layer = open(app, page, openPages(app));
  for (const observer of [...app.observers]) observer.pushed?.(layer.page);
  return layer;
}

/** Closes the current page, unless it is the last. */
export function pop(result?: unknown): boolean {
  if (stack().length < 2) return false;
  lastOpen(running().pages)?.close(result);
  return true;
}

/** Closes all that lies above the page with this name; when there is none, nothing. */
export function popUntil(name: string): void {
  const pages = openPages(running());
  const index = pages.findLastIndex(({ page }) => page.name === name);
  if (index === -1) return;
  closeDialogs(running());
  for (const layer of pages.slice(index + 1)) layer.close();
}

export function current(): OpenPage | undefined {
  return lastOpen(running().pages)?.page;
}

/** The open pages of the running application, from the lowest to the current one. */
export function stack(): readonly OpenPage[] {
  return openPages(running()).map(({ page }) => page);
}

/** Hears of the pages of the application that runs now. */
export function observe(observer: Observer): Stop {
  const { observers } = running();
  observers.add(observer);
  return () => observers.delete(observer);
}

/** Calls with each of them that the player comes to: a new one, one in another's place, or one that comes back. */
export function onPage(come: (page: OpenPage) => void): Stop {
  return observe({ pushed: come, replaced: come, uncovered: come });
}

/** Runs an application with a stack of its own in place of the running one, which comes back when it closes. */
export function runApp(page: Page): Handle {
  const app = start();
  open(app, { transition: 'none', ...page }, []);
  return app;
}

function openPages({ pages }: App): readonly Layer[] {
  return pages.peek().filter((layer) => layer.isOpen);
}

function closeDialogs({ above }: App): void {
  for (const layer of above.peek()) if (layer.kind !== 'overlay') layer.close();
}

function open(app: App, page: Page, replaced: readonly Layer[]): Layer {
  const { transition = 'fade', duration = 300, reverseDuration = duration } = page;
  const layer = new Layer('page', { ...page, transition, duration, reverseDuration }, (closed) => leave(app, closed));
  if (app === running()) hideKeyboard();
  layer.below = lastOpen(app.pages);
  layer.replaced = replaced;
  app.pages.value = [...app.pages.peek(), layer];
  for (const old of replaced) old.end();
  return layer;
}

function leave({ pages, observers }: App, layer: Layer): void {
  dropReplaced(pages, layer);
  const back = lastOpen(pages);
  const isCovered = pages.peek().findLastIndex((other) => other.isOpen) > pages.peek().indexOf(layer);
  if (!back || isCovered) {
    drop(pages, [layer]);
    return;
  }
  const { transition, reverseDuration } = layer.page;
  back.covered.duration = transition === 'none' ? 0 : reverseDuration;
  back.covered.reverse();
  if (transition === 'none') drop(pages, [layer]);
  else layer.enter.reverse().then(() => drop(pages, [layer]));
  for (const observer of [...observers]) observer.uncovered?.(back.page, layer.page);
}
