import { readFileSync } from 'node:fs';
import { basename } from 'node:path';
import { expect, test } from 'vitest';
import { catalogue } from './catalogue.ts';

test('every picture has a drawing, also those that are only downloaded', async () => {
  for (const [name, picture] of catalogue) {
    expect(await picture.svg(), name).toMatch(/^<svg[^>]* viewBox=/);
  }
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
