import { signal } from '@preact/signals';
import { bool, int, type Kind, layout, must, type Of, parseJson, tableOf, text } from '../../../../platform/record.ts';
import * as QVDownloadManager from '../../../core/downloads/QVDownloadManager.ts';
import * as GameController from '../../../game/GameController/index.ts';
import * as LLPController from '../../../game/LLPController/index.ts';
import * as LLPCountryData from '../../../game/model/LLPCountryData.ts';
import { updateCompletedSets } from './completed.ts';

/* What there is to collect: a stamp for each country, won with its last level. They are known by their countries' codes. */

type Orientation = 'H' | 'V' | 'S';
const orientation: Kind<Orientation> = {
  empty: () => 'H',
  read: (value) => (value === 'H' || value === 'V' ? value : 'S'),
  write: (value) => value,
};

const stampRecord = layout({
  set: must('set', text),
  name: must('name', text),
  orientation: must('orientation', orientation),
  fact: must('fact', text),
});
const setRecord = layout({
  id: must('i', int),
  /** If not, more of its stamps will come with later versions of the file. */
  isWhole: must('complete', bool),
});
const content = layout({ stamps: must('stamps', tableOf(stampRecord)), sets: must('sets', tableOf(setRecord)) });

interface Stamp extends Of<typeof stampRecord> {
  country: string;
  firstLevel: number;
  lastLevel: number;
}

interface StampSet extends Of<typeof setRecord> {
  countryCodes: string[];
}

/** Both in the order of the journey. Empty until they are loaded. */
const album = signal({
  stamps: new Map<string, Stamp>(),
  sets: new Map<string, StampSet>(),
  isMoreToCome: false,
});

/** The countries are known. */
export async function init(): Promise<void> {
  await QVDownloadManager.loadSurely('stamp_collection.json', markDataLoaded, 'assets/configs/stamp_collection.json');
}

/** Throws when the text is something else. */
function markDataLoaded(json: string): void {
  const file = content.read(parseJson(json));
  const stamps = new Map<string, Stamp>();
  const sets = new Map<string, StampSet>();
  for (const { code, name: country, levels, lastLevel } of LLPCountryData.data) {
    const stamp = file.stamps.get(code);
    if (!stamp) continue;
    stamps.set(code, { ...stamp, country, firstLevel: lastLevel - levels + 1, lastLevel });
    const set = sets.get(stamp.set) ?? { id: -1, isWhole: false, ...file.sets.get(stamp.set), countryCodes: [] };
    set.countryCodes.push(code);
    sets.set(stamp.set, set);
  }
  album.value = { stamps, sets, isMoreToCome: [...file.sets.values()].some(({ isWhole }) => !isWhole) };
  updateCompletedSets();
}

export function isStampPresentForCountryCode(countryCode: string): boolean {
  return album.value.stamps.has(countryCode);
}

/** An empty one for a country that has none. */
export function getStampData(countryCode: string): Stamp {
  const nowhere = { country: '', firstLevel: 0, lastLevel: 0 };
  return album.value.stamps.get(countryCode) ?? { ...stampRecord.empty(), ...nowhere };
}

export function isStampCollected(countryCode: string): boolean {
  const stamp = album.value.stamps.get(countryCode);
  return stamp !== undefined && stamp.lastLevel < GameController.puzzleData.currentPuzzle;
}

/** The player is in its country. */
export function isStampActive(countryCode: string): boolean {
  const stamp = album.value.stamps.get(countryCode);
  const level = GameController.puzzleData.currentPuzzle;
  return stamp !== undefined && stamp.firstLevel <= level && level <= stamp.lastLevel;
}

export function getSetNames(): string[] {
  return [...album.value.sets.keys()];
}

export function getCountryCodesForStamps(setName: string): readonly string[] {
  return album.value.sets.get(setName)?.countryCodes ?? [];
}

/** −1 for a set that isn't known. */
export function getSetIdForSetName(setName: string): number {
  return album.value.sets.get(setName)?.id ?? -1;
}

export function isSetCompleted(setName: string): boolean {
  const set = album.value.sets.get(setName);
  return set?.isWhole === true && set.countryCodes.every(isStampCollected);
}

export function isSetCompleteForCountryCode(countryCode: string): boolean {
  return isSetCompleted(getStampData(countryCode).set);
}

/** The player has begun it, and can go on with it. */
export function isActiveSet(setName: string): boolean {
  const codes = getCountryCodesForStamps(setName);
  return !codes.every(isStampCollected) && codes.some((code) => isStampCollected(code) || isStampActive(code));
}

/** The country that the player is in has a stamp to win. */
export function isStampAhead(): boolean {
  return isStampActive(LLPController.getCurrentCountryCode(LLPController.getCurrentLevelCountry()));
}

/** The player has won all stamps that there are, and there will be more. */
export function shouldShowStampEOCUI(): boolean {
  return album.value.isMoreToCome && !isStampAhead();
}
