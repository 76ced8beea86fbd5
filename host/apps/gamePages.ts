import * as navigation from '../../platform/navigation/index.ts';
import { savedGame } from '../savedGame.ts';

/* What the app knows of the game's pages, by their names there. */

const TITLE = '/HomeScreen';
const LANDING = '/LandingPageRevamp';
const PUZZLE = '/GameScreen';
/** On these, nobody has to think, and they have nothing to touch where a message lies. */
const calmPages = [TITLE, LANDING];

const pageName = () => navigation.current()?.name ?? '';

export const isAtTitle = () => pageName() === TITLE;
export const isAtLanding = () => pageName() === LANDING;
export const isAtPuzzle = () => pageName() === PUZZLE;
export const isAtCalmPage = () => calmPages.includes(pageName());

/** New players first learn the game itself. */
export const knowsGame = () => savedGame().puzzle >= 10;

/** Whether a message may come down over the game now. */
export const mayDisturb = () => isAtCalmPage() && isPageFree();

/** Nothing lies over the page, and the game has nothing to explain there. */
export const isPageFree = () => !navigation.isCovered.peek() && !navigation.isExplaining.peek();
