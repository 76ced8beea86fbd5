import { type Signal, signal } from '@preact/signals';
import type { ComponentType } from 'preact';

/** Whoever has views adds their names here, by `declare module`: only what is in some list can be opened. */
// biome-ignore lint/suspicious/noEmptyInterface: it grows.
export interface Views {}
export type ViewName = keyof Views;

type Imports = Partial<Record<ViewName, () => Promise<object>>>;

interface Loading {
  readonly view: Signal<ComponentType | undefined>;
  readonly ready: Promise<void>;
}

let imports: Imports = {};
let loadOthers = async (): Promise<Imports> => ({});
/** Something was opened that can't be loaded, or `isStuck`: only another page would get its file. */
export let onMissing = (_isStuck?: boolean): unknown => undefined;
const views = new Map<ViewName, Loading>();

/**
 * The views by name; each import's export of the same name is the view. Others may be in a list that comes later. `missing`
 * tells players why something that they have opened doesn't come.
 */
export function setViews(
  next: Imports,
  others = async (): Promise<Imports> => ({}),
  missing: typeof onMissing = () => undefined,
): void {
  imports = next;
  loadOthers = others;
  onMissing = missing;
  views.clear();
}

/** Views of the app around the game. */
export function addViews(more: Imports): void {
  imports = { ...imports, ...more };
}

/** Loads views before they are asked for: they then open in the same frame. */
export async function preload(...names: ViewName[]): Promise<void> {
  await Promise.all(names.map((name) => load(name).ready));
}

export function load(name: ViewName): Loading {
  const known = views.get(name);
  if (known) return known;
  const view = signal<ComponentType | undefined>(undefined);
  const loading = { view, ready: read(name, view) };
  views.set(name, loading);
  // The next call tries again.
  loading.ready.catch(() => views.delete(name));
  return loading;
}

/** It was asked for, and isn't there yet. */
export function isLoading(name: ViewName): boolean {
  const known = views.get(name);
  return known !== undefined && !known.view.peek();
}

async function read(name: ViewName, view: Signal<ComponentType | undefined>): Promise<void> {
  const fetchView = imports[name] ?? (await loadOthers())[name];
  const module = await fetchView?.();
  const found = module && (module as Record<string, ComponentType>)[name];
  if (!found) throw new Error(`No view is called ${name}`);
  view.value = found;
}
