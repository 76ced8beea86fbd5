import { type Signal, signal } from '@preact/signals';
import { type Layer, Opened, type Page } from './Layer.ts';
import type { Observer } from './pages.ts';

type Layers = Signal<readonly Layer[]>;

/** What runs in the frame: pages on a stack, and what lies above them. */
export class App extends Opened {
  /** Also those that are on their way out. */
  readonly pages: Layers = signal([]);
  readonly above: Layers = signal([]);
  readonly observers = new Set<Observer>();
}

const game = new App(() => {});
/** The last one runs. Those below keep everything as it was. */
export const apps = signal<readonly App[]>([game]);

export function running(): App {
  return apps.peek().at(-1) ?? game;
}

export function appOf({ isOfGame }: Page): App {
  return isOfGame ? game : running();
}

export function start(): App {
  const app: App = new App(() => {
    apps.value = apps.peek().filter((other) => other !== app);
    empty(app);
  });
  apps.value = [...apps.peek(), app];
  return app;
}

/** For tests: closes all that is open. */
export function closeAll(): void {
  for (const app of apps.peek()) {
    app.close();
    empty(app);
  }
  apps.value = [game];
}

function empty({ pages, above }: App): void {
  for (const layers of [pages, above]) {
    for (const layer of layers.peek()) layer.end();
    drop(layers, layers.peek());
  }
}

export function lastOpen(layers: Layers): Layer | undefined {
  return layers.peek().findLast((layer) => layer.isOpen);
}

export function drop(from: Layers, gone: readonly Layer[]): void {
  from.value = from.peek().filter((layer) => !gone.includes(layer));
  for (const layer of gone) {
    layer.dispose();
    dropReplaced(from, layer);
  }
}

/** The pages that a layer has replaced stay behind it while it comes, and no longer. */
export function dropReplaced(from: Layers, layer: Layer): void {
  const { replaced } = layer;
  layer.replaced = [];
  if (replaced.length > 0) drop(from, replaced);
}
