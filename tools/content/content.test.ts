import { expect, test } from 'vitest';
import { check } from './check.ts';
import { guessWithin } from './choice.ts';
import { readCountries, readSeries, travel } from './files.ts';
import { isDiagonal } from './grid.ts';
import { layouts } from './layout.ts';
import { mendSeries } from './mend.ts';
import { haveSameLetters } from './packs.ts';
import { misreadings } from './puzzle.ts';
import { faultsOf } from './puzzleFaults.ts';
import type { Quote } from './quotes.ts';
import { randomFrom } from './random.ts';
import { arrange } from './schedule.ts';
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

test.each([
  ['GOSSIP', 1, ['PISS']],
  ['GOSSIP', 5, ['PISS']],
  ['HUGGING', 5, ['NIG', 'NIGG']],
  ['PASSAGE', 5, []],
])('%s laid in direction %i reads %j', (word, direction, faults) => {
  const letters = direction === 1 ? [...word] : [...word].reverse();
  const cell = direction === 1 ? 0 : word.length - 1;
  const shape = { columns: word.length, rows: 1 };
  expect(misreadings(letters, [{ word, cell, direction }], [], shape)).toEqual(faults);
});

test('what is rude from behind takes the only place aslant', () => {
  const level = { number: 55, columns: 6, rows: 7, words: 3, backward: 2, areHidden: true, turned: 1 };
  const aslant = layouts(['PARTY', 'FRIEND', 'GOSSIP'], level, randomFrom(1)).map((answers) =>
    answers.filter(({ direction }) => isDiagonal(direction)).map(({ word }) => word),
  );
  expect(new Set(aslant.map(String))).toEqual(new Set(['GOSSIP']));
});

test.each([
  ['PINEAPPLE', 'apple'],
  ['KEYBOARD', 'key'],
  ['APPLES', undefined],
])('players who guess find in %s also %s', (word, guess) => {
  const words = ['APPLE', 'KEYS', word].map((text) => ({ text, similarity: 1, isLocal: false }));
  expect(guessWithin(word, words)).toBe(guess);
});

test.each([
  ['GELATO', 'LEGATO', true],
  ['MUSSEL', 'MUSSELS', true],
  ['GELATO', 'TOMATO', false],
])('%s and %s as rounds of the same letters: %s', (one, other, areSame) => {
  expect(haveSameLetters(one, other)).toBe(areSame);
  expect(haveSameLetters(other, one)).toBe(areSame);
});

test('a quote waits for its day or its months, and all others go around it', () => {
  const quotes = Array.from({ length: 60 }, (_, n): Quote => {
    const name = `${n}`;
    return { text: name, speaker: name, mood: `${n % 3}`, opening: name, isOneSentence: false };
  });
  const [feast, winter] = [
    { ...quotes[7], day: '20261224' },
    { ...quotes[9], months: [1, 2] },
  ];
  const order = arrange([...quotes.slice(10), feast, winter], quotes.slice(0, 5));
  expect(order.indexOf(feast)).toBe(23 - 5);
  expect(order.indexOf(winter)).toBeGreaterThanOrEqual(31 - 5);
});

test('what the check refuses is made anew, with the same words, and nothing else', () => {
  const series = readSeries(1).slice(0, 12);
  const damaged = series.map((row, n) => (n === 8 ? { ...row, g: row.g.toLowerCase() } : row));
  const mended = mendSeries(damaged, 1, travel(readCountries()), readThemes());
  expect(mended.toSpliced(8, 1)).toEqual(series.toSpliced(8, 1));
  expect(setOf(wordsOf(mended[8]))).toBe(setOf(wordsOf(series[8])));
  expect(faultsOf(mended[8])).toEqual([]);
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
