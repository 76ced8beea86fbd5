import * as navigation from '../../platform/navigation/index.ts';

/* What the app knows of the game's pages, by their names there. */

const TITLE = '/HomeScreen';
/** On these, nobody has to think, and they have nothing to touch where a message lies. */
const calmPages = [TITLE, '/LandingPageRevamp'];

export const isAtTitle = () => navigation.current()?.name === TITLE;

export const isAtCalmPage = () => calmPages.includes(navigation.current()?.name ?? '');

/** Whether a message may come down over the game now. */
export const mayDisturb = () => isAtCalmPage() && !navigation.isCovered() && !isExplaining();

/** The game darkens a page to explain something on it. */
const isExplaining = () => Boolean(globalThis.document?.querySelector('[data-key="ftueShade"]'));
