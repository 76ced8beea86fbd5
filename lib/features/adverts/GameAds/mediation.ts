import { after } from '../../../../platform/clock.ts';
import type { Section } from '../../../../platform/record.ts';
import * as AdMonetization from '../../../../taviq/AdMonetization.ts';
import { isAdvertOpen } from './state.ts';

/** Tells whoever has the adverts something, or asks them. What is told before they have loaded waits for them. */
export function call(method: string, more: Section = {}): Promise<unknown> {
  return AdMonetization.route({ action: 'flutterGameCall', method, ...more });
}

/**
 * No advert lasts longer from the request on, in milliseconds. Where an app never answers, or never tells an advert's end,
 * the game goes on without hearing it.
 */
const LONGEST = 180_000;

/** No answer is a no. */
export function ask(method: string, more?: Section): Promise<boolean> {
  return new Promise((resolve) => {
    const stopWaiting = after(LONGEST, () => resolve(false));
    call(method, more).then((answer) => {
      stopWaiting();
      resolve(answer === true);
    });
  });
}

let ends = 0;

/** An advert was closed, or has failed. */
export function noteEnd(): void {
  ends++;
  isAdvertOpen.value = false;
}

/** Whether there is an advert now. Some apps tell that it has failed before they answer. */
export async function show(method: string, more: Section, goOn: () => void): Promise<boolean> {
  const before = ends;
  let isShown = false;
  isAdvertOpen.value = true;
  after(LONGEST, () => {
    if (!isShown || ends !== before) return;
    isAdvertOpen.value = false;
    goOn();
  });
  isShown = (await ask(method, more)) && ends === before;
  isAdvertOpen.value = isShown;
  return isShown;
}

/** In unix seconds; 0 is at once. */
export function setTimeForNextInterstitial(timeInSeconds: number): void {
  call('setTimeForNextInterstitial', { timeInSeconds });
}

/** There could be one now; so long after the last. */
export function sendITAvailableTracking(puzzleType: string, userInCooldown: number): void {
  call('sendITAvailableTracking', { placementName: 'INTERSTITIAL', puzzleType, userInCooldown });
}

/** The puzzle took so many seconds. */
export function onPuzzleClearSendData(puzzleType: 'main_puzzle' | 'daily_puzzle', puzzleClearTime: number): void {
  call('onPuzzleClearSendData', { puzzleType, puzzleClearTime });
}
