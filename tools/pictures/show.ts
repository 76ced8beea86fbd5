import { mkdir } from 'node:fs/promises';
import { dirname, join } from 'node:path';
import sharp from 'sharp';
import { catalogue } from './catalogue.ts';
import { paint } from './paint.ts';

/** Writes pictures to look at into a folder: all whose names begin like this. */
export async function main([folder = '.', ...beginnings]: string[]): Promise<void> {
  for (const name of catalogue.keys()) {
    if (!beginnings.some((beginning) => name.startsWith(beginning))) continue;
    const file = join(folder, name.replace(/\.\w+$/, '.png'));
    await mkdir(dirname(file), { recursive: true });
    await sharp(await paint(name)).toFile(file);
    console.log(file);
  }
}
