import { expect, test } from 'vitest';
import { check, faultsOf } from './check.ts';
import { readCountries, readSeries, travel } from './files.ts';
import { answersOf, complete, setOf } from './series.ts';
import { readThemes } from './themes.ts';

test('the packaged puzzles, words and countries keep every rule', () => {
  expect(check()).toEqual([]);
});

test('new levels are added behind the puzzles that are out', () => {
  const out = readSeries(0).slice(0, 10);
  const [italy, unitedStates] = travel(readCountries());
  if (!italy || !unitedStates) throw new Error('No countries.');
  const taken = new Set(out.map((row) => setOf(answersOf(row))));
  const series = complete(out, 0, [italy, { ...unitedStates, levels: 3 }], readThemes(), taken);
  expect(series.slice(0, 10)).toEqual(out);
  expect(series.slice(10).map(({ i }) => i)).toEqual([11, 12, 13]);
  expect(series.flatMap(faultsOf)).toEqual([]);
});
