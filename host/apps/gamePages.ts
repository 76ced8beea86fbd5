import * as navigation from '../../platform/navigation/index.ts';

/* What the app knows of the game's pages, by their names there. */

const TITLE = '/HomeScreen';
/** On these, nobody has to think, and they have no news of their own. */
const calmPages = [TITLE, '/LandingPageRevamp', '/CollectionScreen'];

export const isAtTitle = () => navigation.current()?.name === TITLE;

/** Whether a message may come down over the game now. */
export const mayDisturb = () =>
  calmPages.includes(navigation.current()?.name ?? '') && !navigation.isCovered() && !isExplaining();

/** The game darkens a page to explain something on it. */
const isExplaining = () => Boolean(globalThis.document?.querySelector('[data-key="ftueShade"]'));
