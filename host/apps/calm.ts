import * as navigation from '../../platform/navigation/index.ts';

/** The game's names for pages on which nobody has to think. */
const calmPages = ['/HomeScreen', '/LandingPageRevamp', '/CollectionScreen', '/DailyPuzzleLandingScreen'];

/** Whether a message may come down over the game now. */
export const mayDisturb = () => calmPages.includes(navigation.current()?.name ?? '');
