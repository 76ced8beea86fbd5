import { createHash } from 'node:crypto';
import { mkdir, readFile, rename, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { renderAsync } from '@resvg/resvg-js';
import sharp from 'sharp';
import { catalogue } from './catalogue.ts';

const CACHE = join(import.meta.dirname, '../../.cache/pictures');
/** The design's 1440 units are 360 points on a phone, each three pixels wide. */
const PIXELS_PER_UNIT = 3 / 4;
const QUALITY = { quality: 80, alphaQuality: 80 };

const underWay = new Map<string, Promise<Buffer>>();

/** The picture as a WebP file, or nothing when there is none of this name. Painted once, then kept. */
export async function paint(name: string): Promise<Buffer | undefined> {
  const picture = catalogue.get(name);
  if (!picture) return undefined;
  const svg = await picture.svg();
  const width = Math.ceil(picture.width * PIXELS_PER_UNIT);
  const key = createHash('sha1')
    .update(JSON.stringify([width, QUALITY, svg]))
    .digest('hex');
  // Some names share a drawing.
  const painted = underWay.get(key) ?? cached(join(CACHE, `${key}.webp`), () => render(svg, width));
  underWay.set(key, painted);
  return painted.finally(() => underWay.delete(key));
}

async function cached(file: string, make: () => Promise<Buffer>): Promise<Buffer> {
  try {
    return await readFile(file);
  } catch {
    const content = await make();
    await mkdir(CACHE, { recursive: true });
    // Another process that reads at this moment finds all of it or nothing.
    const part = `${file}.${process.pid}`;
    await writeFile(part, content);
    await rename(part, file);
    return content;
  }
}

async function render(svg: string, width: number): Promise<Buffer> {
  const image = await renderAsync(svg, { fitTo: { mode: 'width', value: width }, font: { loadSystemFonts: false } });
  const raw = { width: image.width, height: image.height, channels: 4, premultiplied: true } as const;
  return sharp(image.pixels, { raw }).webp(QUALITY).toBuffer();
}
