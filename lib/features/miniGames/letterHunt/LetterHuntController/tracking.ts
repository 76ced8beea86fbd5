import * as Util from '../../../../core/Util/index.ts';
import { progress } from './progress.ts';

/** The app's own words for the hunt, in every row about it. */
let trackingPhylum = '';
let trackingClass = '';

export function trackAs(phylum: string, className: string): void {
  trackingPhylum = phylum;
  trackingClass = className;
}

/** Without an order, the row is about the stage as such. */
export function trackLetterHunt(order: string, family = '', genus = '', species = ''): void {
  Util.sendTracking('letter_hunt', trackingPhylum, trackingClass, order || getStageTracking(), family, genus, species);
}

export const getStageTracking = () => `stage_${progress.data.currentStage + 1}`;

/** What the player does on the hunt's screen. */
export function trackTap(family: string, genus = ''): void {
  trackLetterHunt('', family, genus, 'letter_hunt_scene');
}

export function trackRules(family: 'close' | 'back'): void {
  Util.sendTracking('dialog', trackingPhylum, trackingClass, 'letter_hunt', family, 'how_to_play');
}
