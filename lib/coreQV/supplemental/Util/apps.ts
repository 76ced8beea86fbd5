import type { Page } from '../../../../platform/navigation/index.ts';

/** Takes over the configuration of a message that opens a route, and answers the route. */
export function processRouteMessages(_message: string): string {
  return '';
}

/** The root application of a route. */
export function widgetForRoute(_route: string): Page | undefined {
  return undefined;
}

/** Replaces what runs by the root application of the route. */
export function handleRouting(_route: string): void {}

/** Draws the running root application anew, because what it shows has arrived. */
export function reloadCurrentApp(): void {}

/** Loads what the core services keep in files. */
export function loadData(): void {}

/** Leaves a feature: the game is uncovered again, or the app around it takes over. */
export function closeApp(): void {}

export function closeHelpCenter(): void {}
