import { expect, test, vi } from 'vitest';
import * as files from './files.ts';
import { int, layout, listOf, mapOf, may, must, text } from './record.ts';
import { StoredRecord } from './StoredRecord.ts';
import { TestDisk } from './testing/disk.ts';

const pet = layout({ name: must('n', text), age: may('a', int) });
const home = layout({ street: may('s', text, 'unknown'), pets: may('p', mapOf(pet)), rooms: may('r', listOf(int)) });
const whole = { s: 'Elm', p: { cat: { n: 'Ada', a: 3 }, dog: { n: 'Bob', a: 5 } }, r: [1, 2] };
const ada = { name: 'Ada', age: 3 };
const bob = { name: 'Bob', age: 5 };

test.each([
  ['whole', whole, { street: 'Elm', pets: { cat: ada, dog: bob }, rooms: [1, 2] }],
  [
    'damaged in several places',
    { ...whole, s: 7, p: { ...whole.p, cat: { n: 'Ada', a: 'three' } } },
    { street: 'unknown', pets: { cat: { name: 'Ada', age: 0 }, dog: bob }, rooms: [1, 2] },
  ],
  [
    'damaged where an entry or a list needs it',
    { ...whole, p: { ...whole.p, cat: { n: null, a: 3 } }, r: [1, null] },
    { street: 'Elm', pets: { dog: bob }, rooms: [] },
  ],
  ['no record', 'lost', { street: 'unknown', pets: {}, rooms: [] }],
])('of a record that is %s, all that is sound comes back', async (_, saved, expected) => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  const json = JSON.stringify(saved);
  const disk = new TestDisk({ '/flutter-home.json': json });
  files.setDisk(disk);
  await files.open();
  const stored = new StoredRecord(() => '/flutter-home.json', home);
  stored.load();
  expect(stored.data).toEqual(expected);
  await stored.save();
  expect(disk.readText('/flutter-damaged-home.json')).toBe(saved === whole ? undefined : json);
});
