import { expect, test, vi } from 'vitest';
import * as files from './files.ts';
import { layout, must, text } from './record.ts';
import { ServedRecord } from './ServedRecord.ts';
import { ManualTime } from './testing/manualTime.ts';

const HOUR = 3_600_000;

test('a copy is taken over and renewed each day; error pages and damaged copies leave what is there', async () => {
  const time = new ManualTime(Date.UTC(2027, 0, 1));
  let reply = () => new Response('{"says":"one"}');
  const fetch = vi.fn(async () => reply());
  vi.stubGlobal('fetch', fetch);
  const open = async () => {
    const place = () => ({ path: '/texts.json', url: 'http://texts.test' });
    const record = new ServedRecord(place, layout({ says: must('says', text) }), () => ({ says: 'packaged' }));
    record.load();
    const first = record.value.says;
    await time.advance(0);
    return [first, record.value.says, fetch.mock.calls.length];
  };
  expect(await open()).toEqual(['packaged', 'one', 1]);
  await time.advance(23 * HOUR);
  expect(await open()).toEqual(['one', 'one', 1]);
  await time.advance(HOUR);
  reply = () => new Response('{"says":"sorry"}', { status: 500 });
  expect(await open()).toEqual(['one', 'one', 2]);
  reply = () => new Response('<h1>Log in</h1>');
  expect(await open()).toEqual(['one', 'one', 3]);
  files.write('/texts.json', '{"says":5}');
  expect(await open()).toEqual(['packaged', 'packaged', 4]);
});
