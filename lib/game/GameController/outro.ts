import * as QVRuntime from '../../core/experiments/QVRuntime.ts';
import * as Util from '../../core/Util/index.ts';
import * as GameConstants from '../GameConstants.ts';
import { currentColorData, currentLevelToShow } from './state.ts';

/** By the player's own clock. */
export function getGreeting(): string {
  const hour = Util.getCurrentTime().getHours();
  if (hour < 6 || hour >= 17) return 'Evening';
  return hour < 12 ? 'Morning' : 'Afternoon';
}

/** Words of praise that haven't had their turn yet. After the last one, all come again. */
let outroGratText: string[] = [];

export function getOutroGratificationText(): string {
  if (outroGratText.length === 0) outroGratText = Util.shuffled(GameConstants.outroGratificationText);
  return outroGratText[0] ?? '';
}

/** The word has been shown. */
export function removeOutroGratificationText(): void {
  outroGratText.shift();
}

const continueLabels = new Map([
  ['1', 'Continue'],
  ['3', 'Next Level'],
]);

/** What the outro's button says. */
export function getCTACopyForOutro(): string {
  const [label = ''] = QVRuntime.getFields('cta');
  return continueLabels.get(label) ?? `Level ${currentLevelToShow.value + 1}`;
}

/** A banner's colours, from the top. */
export function getBannerColorGradients(): [string, string] {
  const [light, dark] = currentColorData.value.c;
  return [dark, light];
}
