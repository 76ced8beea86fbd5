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
export let disableTouches = false;

export function handleSpamTap(screen: string): void {
  if (!screens.includes(screen)) return;
  disableTouches = true;
  after(500, () => {
    disableTouches = false;
  });
}
