import { expect, test } from 'vitest';
import type { QuestConfig } from '../../records/QuestConfig.ts';
import { placeQuests } from './placement.ts';

const quest = { qt: 'levelComplete', re: 1 };

const quests = {
  puzzle: quest,
  video: quest,
  own: { ...quest, variantKey: 'qc_b' },
  elsewhere: quest,
  nowhere: quest,
  damaged: { pa: 5 },
};

const variants = {
  qc_control: { buckets: { a: { priority: 7, contents: ['elsewhere', 'puzzle'] } } },
  qc_b: {
    buckets: {
      late: { priority: 5, bucketType: 'late', contents: ['gone', 'video'] },
      early: { priority: 1, contents: ['puzzle', 'own'], overrides: { puzzle: { re: 50, unknown: 1 } } },
      broken: { contents: 'puzzle' },
    },
  },
};

function placesOf(configs: Map<string, QuestConfig>) {
  const place = ({ bucketPosition, bucketId, priority, bucketType, reward }: QuestConfig) =>
    [bucketPosition, bucketId, priority, bucketType, reward].join(' ');
  return Object.fromEntries([...configs].map(([id, config]) => [id, place(config)]));
}

test('quests stand where their variant has them', () => {
  const { current, all } = placeQuests(variants, quests, 'qc_b', 'qc_control');
  const placed = { puzzle: '1 1 1  50', video: '5 2 2 late 1', own: '-1 -1 10000  1' };
  expect(placesOf(current)).toEqual(placed);
  expect(placesOf(all)).toEqual({ ...placed, elsewhere: '7 1 1  1', nowhere: '-1 -1 10000  1' });
  expect(current.get('video')?.questId).toBe('video');
});
