import { wait } from '../../platform/clock.ts';
import * as navigation from '../../platform/navigation/index.ts';
import * as GameUtil from '../GameUtil/index.ts';

/** Where the loading bar leads to. */
const first = ['GameScreen', 'LandingPageRevamp'];

/** What can be opened from there, soonest first. Whatever else there is loads when it is opened. */
const rest = [
  'OutroScreen',
  'BonusWordPopup',
  'SettingsPopup',
  'ProgressionViewScreen',
  'CustomToaster',
  'CoinGrantAnimation',
  'ProfilePopup',
  'RateUs',
  'HomeScreen',
  'EocScreen',
];

/** While the loading bar runs. */
export function loadFirst(): void {
  load(first);
}

/** Once the game is open: one view at a time, so that the player's finger never waits for more than that. */
export async function loadRest(): Promise<void> {
  await wait(300);
  await GameUtil.warmupFlare();
  for (const view of rest) {
    await wait(300);
    await load([view]);
  }
}

/** What can't be had now is asked for again when it is opened. */
async function load(views: string[]): Promise<void> {
  await navigation.preload(...views).catch(() => {});
}
