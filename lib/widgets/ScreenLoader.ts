import * as navigation from '../../platform/navigation/index.ts';

let loader: navigation.Handle | undefined;

/** Dims the screen while a request runs. */
export function showLoading(): void {
  if (!loader?.isOpen) loader = navigation.showDialog({ view: 'ScreenLoader' });
}

export function removeScreenLoader(): void {
  loader?.close();
}
