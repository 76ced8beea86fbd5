import * as navigation from '../../platform/navigation/index.ts';

/** The game's names for pages on which nobody has to think, and which have no news of their own. */
const calmPages = ['/HomeScreen', '/LandingPageRevamp', '/CollectionScreen'];

/** Whether a message may come down over the game now. */
export const mayDisturb = () =>
  calmPages.includes(navigation.current()?.name ?? '') && !navigation.isCovered() && !isExplaining();

/** The game darkens a page to explain something on it. */
const isExplaining = () => Boolean(globalThis.document?.querySelector('[data-key="ftueShade"]'));
