import { expect, test, vi } from 'vitest';
import * as files from './files.ts';
import { LateFeature, LateKeeper } from './LateFeature.ts';
import { int, layout, may, type Section } from './record.ts';
import { TestDisk } from './testing/disk.ts';

function counter() {
  let sum = 0;
  return {
    add(more: number): number {
      sum += more;
      return sum;
    },
    getSum: () => sum,
  };
}

test('what comes too early is heard later, answered by the default, or brings the logic', async () => {
  const feature = new LateFeature(
    async () => counter(),
    (logic) => logic.add(1),
  );
  const add = feature.hears('add');
  const getSum = feature.answers('getSum', -1);
  const sums = [add(2), add(3)];
  expect(getSum()).toBe(-1);
  await feature.load();
  expect(await Promise.all(sums)).toEqual([3, 6]);
  add(4);
  expect(getSum()).toBe(10);
  expect(await new LateFeature(async () => counter()).does('add')(5)).toBe(5);
});

test('a section waits unchanged, and loses no more than its damaged value', async () => {
  const disk = new TestDisk();
  files.setDisk(disk);
  const report = vi.fn();
  vi.stubGlobal('reportError', report);
  const kept = layout({ score: may('s', int), rank: may('r', int, 9) });
  let record = kept.empty();
  const keeper = new LateKeeper('cup', async () => ({
    loadDataAndInit(section: Section) {
      record = kept.read(section);
    },
    saveData: () => kept.write(record),
  }));
  const section = { s: 7, r: 'first' };
  keeper.loadData(section);
  expect(keeper.saveData()).toBe(section);
  await keeper.load();
  expect(keeper.saveData()).toEqual({ s: 7, r: 9 });
  expect(disk.readText('/flutter-damaged-cup.json')).toBe(JSON.stringify(section));
  expect(report).toHaveBeenCalledOnce();
});
