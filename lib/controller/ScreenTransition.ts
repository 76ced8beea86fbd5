// Not built yet.
import type { Page } from '../../platform/navigation/index.ts';

export function gameScreenRoute(): Page {
  return { name: '/GameScreen', view: 'GameScreen', transition: 'fade' };
}

export function llpScreenRoute(): Page {
  return { name: '/LandingPageRevamp', view: 'LandingPageRevamp', transition: 'fade' };
}
