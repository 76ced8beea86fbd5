import { batch } from '@preact/signals';
import * as ColorsData from '../ColorsData.ts';
import * as LLPController from '../LLPController/index.ts';
import * as LLPCountryData from '../model/LLPCountryData.ts';
import { puzzleData } from '../model/PuzzleData.ts';
import { saveData } from './save.ts';
import * as state from './state.ts';

export async function updateCountryRelatedData(): Promise<void> {
  updateCountryImage();
  updateCountryValues();
  await loadImages();
}

export function updateCountryImage(): void {
  batch(() => {
    state.bgImage.value = LLPController.getCurrentCountryBGAsset();
    state.flagImage.value = LLPController.getCurrentCountryFlagAsset();
  });
}

export function updateCountryValues(): void {
  batch(() => {
    state.levelInCurrentCountry.value = LLPController.getCurrentCountryTotalLevels();
    state.levelsCompletedInCurrentCountry.value = LLPController.getLevelsCompletedInCurrentCountry();
    state.currentCountryName.value = LLPController.getCurrentCountryName();
    updatePuzzleColorData();
  });
}

function updatePuzzleColorData(): void {
  const theme = LLPController.getCurrentCountryData(puzzleData.currentPuzzle)?.colorTheme ?? '';
  state.currentColorTheme.value = ColorsData.isTheme(theme) ? theme : 'OR';
}

/** Decodes the background before a screen shows it. */
async function loadImages(): Promise<void> {
  if (typeof Image === 'undefined') return;
  const image = new Image();
  image.src = state.bgImage.peek();
  // The screen copes with a picture that can't be had.
  await image.decode().catch(() => {});
}

/** Whether the country ends with the puzzle that is played, or that has just been solved. */
export function isLastOfCountry(): boolean {
  return state.levelInCurrentCountry.peek() - state.levelsCompletedInCurrentCountry.peek() === 1;
}

export function isContentOver(): boolean {
  return puzzleData.currentPuzzle > (LLPCountryData.data.at(-1)?.lastLevel ?? Number.POSITIVE_INFINITY);
}

export function getCountryId(): string {
  return String(LLPController.getCurrentLevelCountry());
}

/** Another screen sends the player into the main puzzle. */
export function updateCurrentPuzzleMeta(): void {
  saveData();
  updateCountryImage();
  updateCountryValues();
}
