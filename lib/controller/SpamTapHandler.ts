import { signal } from '@preact/signals';
import { after } from '../../platform/clock.ts';

const screens = [
  '/GameScreen',
  '/LandingPageRevamp',
  '/DailyPuzzleLandingScreen',
  '/CollectionScreen',
  '/DailyChallengeScreen',
  '/RiverRaceScreen',
];

/** A screen has just come: a second tap on Back was meant for the one before. */
export const disableTouches = signal(false);

export function handleSpamTap(screen: string): void {
  if (!screens.includes(screen)) return;
  disableTouches.value = true;
  after(500, () => {
    disableTouches.value = false;
  });
}
