import { readdirSync, readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { dayCounts } from '../../wire/questTypes.ts';
import { experiments } from './experiments.ts';
import { runtimes } from './runtimes.ts';

/** The game's sources as one text. */
const game = ['lib', 'vexo', 'taviq', 'assets/configs']
  .flatMap((folder) => readdirSync(folder, { recursive: true, encoding: 'utf8' }).map((file) => `${folder}/${file}`))
  .filter((file) => /\.(ts|tsx|json)$/.test(file) && !/\.test\.|\/testing\//.test(file))
  .map((file) => readFileSync(file, 'utf8'))
  .join('\n');

test('the game asks for all that the servers tune, by the same names', () => {
  const isAskedFor = (name: string) => {
    // Some end with the player's variant.
    const [stem] = name.split(/\d+$/);
    return new RegExp(`['"\`]${stem}(\\d+|\\$\\{\\w+(\\(\\))?\\})?['"\`]`).test(game);
  };
  expect(Object.keys({ ...experiments, ...runtimes }).filter((name) => !isAskedFor(name))).toEqual([]);
});

test('the game counts all that daily quests ask for', () => {
  expect(dayCounts.filter(({ today }) => !game.includes(`countToday('${today}')`))).toEqual([]);
});
