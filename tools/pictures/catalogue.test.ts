import { readFileSync } from 'node:fs';
import { basename } from 'node:path';
import { expect, test } from 'vitest';
import { avatars } from '../../server/clubs/residents.ts';
import { EMBLEMS } from '../../wire/clubs.ts';
import { catalogue } from './catalogue.ts';

test('every picture has a drawing, also those that are only downloaded', async () => {
  for (const [name, picture] of catalogue) {
    expect(await picture.svg(), name).toMatch(/^<svg[^>]* viewBox=/);
  }
});

test('every emblem and every face that players can have is drawn', () => {
  const emblems = Array.from({ length: EMBLEMS }, (_, i) => `badges/${i + 1}.png`);
  const wanted = [...emblems, ...avatars.map((face) => `avatars/${face}`)];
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
