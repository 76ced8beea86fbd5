import { expect, test } from 'vitest';
import type { Section } from '../../../platform/record.ts';
import { startQuests } from '../../testing/startQuests.ts';

const FILE = '/flutter-quests.json';

/** The paths of all values in a file, whatever holds them. */
function pathsIn(held: object, path: string[] = []): string[][] {
  return Object.entries(held).flatMap(([key, value]) => {
    const here = [...path, key];
    return [here, ...(typeof value === 'object' && value ? pathsIn(value, here) : [])];
  });
}

/** The file with a value of another type there. */
function damage(json: string, path: readonly string[]): string {
  const file = JSON.parse(json);
  const last = path.at(-1) ?? '';
  const holder = path.slice(0, -1).reduce<Section>((held, key) => held[key] as Section, file);
  holder[last] = typeof holder[last] === 'string' ? [] : 'odd';
  return JSON.stringify(file);
}

test('a value of another type costs its own record and no other, and the quests are there with the next start', async () => {
  const phone = await startQuests({
    quests: {
      d1: { qt: 'dailyPuzzles', dq: true, cr: '0-i:3' },
      t1: { qt: 'inTime', pa: '5:24:0:0' },
      s7: { qt: 'days', pa: '7' },
    },
    types: { dailyPuzzles: 'dailyQuest', inTime: 'absoluteProgressionInTime', days: 'consecutiveDays' },
    counted: { dailyPuzzles: 0, inTime: 30 },
    game: { consLogins: 2 },
  });
  phone.play({ dailyPuzzles: 3, inTime: 2 });
  await phone.claim('d1');
  const files = await import('../../../platform/files.ts');
  const json = files.readText(FILE) ?? '';
  // They would give back what was lost.
  phone.servers.answers.getInGameProgress = async () => 'lost';
  const sound: Record<string, string> = { d1: '3 3/3', t1: '1 2/5', s7: '1 1/7' };
  const anew: Record<string, string> = { d1: '2 3/3', t1: '1 0/5', s7: '1 1/7' };
  for (const path of pathsIn(JSON.parse(json))) {
    files.write(FILE, damage(json, path));
    phone.initialize();
    await phone.time.advance(20_000);
    const [section, questId] = path;
    const lost = section === 'inGameProgress' ? (questId ? [questId] : Object.keys(anew)) : [];
    const expected = { ...sound, ...Object.fromEntries(lost.map((id) => [id, anew[id]])) };
    expect(phone.look(), path.join('.')).toEqual(expected);
  }
});
