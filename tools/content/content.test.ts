import { expect, test } from 'vitest';
import { check } from './check.ts';
import { readCountries, readSeries, travel } from './files.ts';
import { misreadings } from './puzzle.ts';
import { faultsOf } from './puzzleFaults.ts';
import { complete, setOf, wordsOf } from './series.ts';
import { readThemes } from './themes.ts';

test('the packaged puzzles, words and countries keep every rule', () => {
  expect(check()).toEqual([]);
});

test.each([
  ['an S behind an answer', 'CATS', ['CATS']],
  ['another pet', 'CATXGODX', ['DOG']],
  ['an answer again', 'CATXTACX', ['CAT']],
  ['what nobody wants to read', 'CATXDEAD', ['DEAD']],
  ['a word of no interest', 'CATXSUNX', []],
])('a puzzle of pets must not read %s', (_, grid, faults) => {
  const shape = { columns: 4, rows: grid.length / 4 };
  expect(misreadings([...grid], [{ word: 'CAT', cell: 0, direction: 1 }], ['cat', 'dog'], shape)).toEqual(faults);
});

test('new levels are added behind the puzzles that are out', () => {
  const out = readSeries(0).slice(0, 10);
  const [italy, unitedStates] = travel(readCountries());
  if (!italy || !unitedStates) throw new Error('No countries.');
  const taken = new Set(out.map((row) => setOf(wordsOf(row))));
  const series = complete(out, 0, [italy, { ...unitedStates, levels: 3 }], readThemes(), taken);
  expect(series.slice(0, 10)).toEqual(out);
  expect(series.slice(10).map(({ i }) => i)).toEqual([11, 12, 13]);
  expect(series.slice(10).flatMap((row) => faultsOf(row))).toEqual([]);
});
