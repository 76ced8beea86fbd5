import { expect, test } from 'vitest';
import { int, listOf, message, text, unchanging } from './protobuf.ts';

const Leg = message({ to: [1, text], days: [2, int] });
const Journey = message({ name: [1, text], start: [2, int], legs: [3, listOf(Leg)], numbers: [16, listOf(int)] });

const bytes = (hex: string) => Uint8Array.from(Buffer.from(hex.replaceAll(' ', ''), 'hex'));

test('records are written as every protobuf reader expects them', () => {
  const legs = [Leg.create({ days: 300 }), Leg.create()];
  const journey = Journey.create({ name: 'Ém', start: -1, legs, numbers: [5, 2 ** 31] });
  const expected = '0a03c3896d 10ffffffffffffffffff01 1a0310ac02 1a00 820106058080808008';
  expect(Journey.encode(journey)).toEqual(bytes(expected));
  expect(Journey.decode(bytes(expected))).toEqual(journey);
  expect(Journey.decode(bytes(''))).toEqual({ name: '', start: 0, legs: [], numbers: [] });
});

test('records that never change are written alike: at first, again, and after they were read', () => {
  const Diary = message({ legs: [3, listOf(unchanging(Leg))] });
  const { legs } = Journey.decode(bytes('1a0310ac02 1a00'));
  const diary = Diary.create({ legs });
  const first = Diary.encode(diary);
  expect(first).toEqual(Journey.encode(Journey.create({ legs })));
  expect(Diary.encode(diary)).toEqual(first);
  expect(Diary.decode(first)).toEqual(diary);
  expect(Diary.encode(Diary.decode(first))).toEqual(first);
});

test('other versions of a record can be read, damaged ones are noticed', () => {
  // Numbers one by one and packed, and a field that nobody here knows.
  expect(Journey.decode(bytes('800105 820100 82010306ac02 4a0178')).numbers).toEqual([5, 6, 300]);
  for (const damaged of ['0a05c3896d', '0a', '1a04120161', 'ff', '1005 0801', '6e6f', '0000']) {
    expect(() => Journey.decode(bytes(damaged)), damaged).toThrow();
  }
});
