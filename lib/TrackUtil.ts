// Not built yet.
import * as GameController from './controller/GameController/index.ts';
import * as Track from './coreQV/supplemental/standalone/Track/index.ts';

type Words = [order: string, family?: string, genus?: string, species?: string];

export function sendDialogTracking(...words: Words): void {
  Track.trackCounter('dialog', ...getPlace(), ...words);
}

export function sendRuntimeTracking(...words: Words): void {
  Track.trackCounter('runtime', ...getPlace(), ...words);
}

export function sendPuzzleTracking(...words: Words): void {
  Track.trackCounter('puzzle', ...getPlace(), ...words);
}

export function sendDCDialogTracking(..._words: Words): void {}

export function getScreenNameForTracking(_route?: string): string {
  return '';
}

export function getCurrentScreenTracking(): string {
  return '';
}

export function getGForDailyChallengeScreen(): string {
  return '';
}

function getPlace(): [country: string, level: string] {
  return [String(GameController.currentCountryLevelToShow), String(GameController.currentLevelToShow)];
}
