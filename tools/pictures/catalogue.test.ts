import { readFileSync } from 'node:fs';
import { basename } from 'node:path';
import { expect, test } from 'vitest';
import { avatars } from '../../server/clubs/residents.ts';
import { EMBLEMS } from '../../wire/clubs.ts';
import { sisterGames } from '../../wire/makersGames.ts';
import { questTypes } from '../../wire/questTypes.ts';
import { catalogue } from './catalogue.ts';

const QUESTS_WITH_ICON_OF_A_GAME = ['playConsecutiveDays', 'installGame'];

test('every picture has a drawing, also those that are only downloaded', async () => {
  for (const [name, picture] of catalogue) {
    expect(await picture.svg(), name).toMatch(/^<svg[^>]* viewBox=/);
  }
});

test('clubs can choose every emblem that is drawn, and no other', () => {
  const drawn = [...catalogue.keys()].filter((name) => name.startsWith('badges/'));
  expect(drawn).toEqual(Array.from({ length: EMBLEMS }, (_, i) => `badges/${i + 1}.png`));
});

test('every face, every kind of quest and every other game of the maker has its pictures', () => {
  const quests = Object.keys(questTypes).filter((type) => !QUESTS_WITH_ICON_OF_A_GAME.includes(type));
  const wanted = [
    ...avatars.map((face) => `avatars/${face}`),
    ...quests.map((type) => `quests/images/questIcons/27/${type}.png`),
    ...sisterGames.flatMap(({ id }) => [
      `quests/images/icons/icon_${id}.png`,
      `quests/images/carousel/carousel_${id}.jpg`,
      `quests/images/carousel_tab/carousel_${id}.jpg`,
      `xpromoads/endCard-${id}.jpg`,
    ]),
  ];
  expect(wanted.filter((name) => !catalogue.has(name))).toEqual([]);
});

test('the game knows of every picture that it has to download', () => {
  const table: { basePath: string; fileNames: string[] }[] = JSON.parse(
    readFileSync('assets/configs/downloader.json', 'utf8'),
  );
  for (const folder of ['bgs', 'stamps', 'frames']) {
    const listed = table.find(({ basePath }) => basePath.endsWith(`${folder}/`))?.fileNames;
    const missing = [...catalogue].filter(([name, { isPackaged }]) => name.includes(`${folder}/`) && !isPackaged);
    expect(listed?.toSorted()).toEqual(missing.map(([name]) => basename(name)).sort());
  }
});
