import * as GameController from '../GameController/index.ts';
import { type Country, data } from '../model/LLPCountryData.ts';

/* Countries are numbered from 1. */

export function getCurrentLevel(): number {
  return GameController.getCurrentPuzzleLevel();
}

/** The country that holds a level. Past the last one it is still the last country; 0 while none are known. */
export function getActiveCountry(level: number): number {
  const index = data.findIndex((country) => level <= country.lastLevel);
  return index === -1 ? data.length : index + 1;
}

export function getCurrentLevelCountry(): number {
  return getActiveCountry(getCurrentLevel());
}

export function getCurrentCountryData(level: number): Country | undefined {
  return data[getActiveCountry(level) - 1];
}

export function getCurrentCountryCode(country: number): string {
  return (data[country - 1]?.code ?? '').toUpperCase();
}

export function getCurrentCountryName(): string {
  return (currentCountry()?.name ?? '').toUpperCase();
}

export function getCurrentCountryTotalLevels(): number {
  return currentCountry()?.levels ?? 0;
}

export function getLevelsCompletedInCurrentCountry(): number {
  const country = currentCountry();
  return country ? getCurrentLevel() - (country.lastLevel - country.levels) - 1 : 0;
}

function currentCountry(): Country | undefined {
  return getCurrentCountryData(getCurrentLevel());
}
