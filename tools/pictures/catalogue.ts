import { readFileSync } from 'node:fs';
import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';

const ROOT = join(import.meta.dirname, '../..');
/** So many countries come with the app, as do the stamps of `PACKAGED_STAMPS`; the others are downloaded. */
const PACKAGED_COUNTRIES = 13;
const PACKAGED_STAMPS = ['IT', 'US', 'BS', 'DE', 'JP', 'TR'];
/** Horizontal, vertical and square. */
const STAMP_WIDTHS = { H: 1000, V: 800, S: 900 };
const SEASONS = ['SP', 'SU', 'FL', 'WN'];

interface Picture {
  /** In the design, which is 1440 wide. */
  width: number;
  isPackaged: boolean;
  svg(): string | Promise<string>;
}

/** Every picture that the game asks for, from the app or from the content server, by its name. */
export const catalogue: ReadonlyMap<string, Picture> = new Map([
  ...drawings('pictures.json', true),
  ...drawings('served.json', false),
  ...countries(),
  ...stamps(),
  ...frames(),
]);

type Entry = [name: string, picture: Picture];

function drawings(table: string, isPackaged: boolean): Entry[] {
  const pictures: Record<string, { drawing: string; size: [number, number] }> = json(`art/${table}`);
  return Object.entries(pictures).map(([name, { drawing, size }]) => [
    name,
    { width: size[0], isPackaged, svg: () => readFile(join(ROOT, 'art/drawings', `${drawing}.svg`), 'utf8') },
  ]);
}

function countries(): Entry[] {
  const rows: { i: number; cc: string }[] = json('assets/configs/countriesInfo.json');
  return rows.flatMap(({ i, cc }) => {
    const isPackaged = i <= PACKAGED_COUNTRIES;
    const code = cc.toLowerCase();
    const background = async () => {
      const [{ countryBackground }, { default: country }] = await Promise.all([
        painter('countries/paint.mjs'),
        painter(`countries/${code}.mjs`),
      ]);
      return countryBackground(code, country);
    };
    const flag = async () => {
      const svg = await readFile(join(ROOT, 'node_modules/flag-icons/flags/1x1', `${code}.svg`), 'utf8');
      // The stars of a flag can hang on an invisible line; resvg leaves them out when it has no colour at all.
      return svg.replace('fill="none" marker', 'fill-opacity="0" marker');
    };
    return [
      [`llp/bgs/${i}_${cc}.webp`, { width: 1440, isPackaged, svg: background }],
      [`llp/flags/${cc}.png`, { width: 160, isPackaged, svg: flag }],
    ] satisfies Entry[];
  });
}

function stamps(): Entry[] {
  const stamps: Record<string, { orientation: keyof typeof STAMP_WIDTHS }> = json(
    'assets/configs/stamp_collection.json',
  ).stamps;
  return Object.entries(stamps).flatMap(([cc, { orientation }]) =>
    ['active', 'silhouette'].map((state): Entry => {
      const svg = async () => (await (await painter('stamps/stamps.mjs')).stamp(cc))[state];
      return [
        `stamps/${cc}_1_${state}.png`,
        { width: STAMP_WIDTHS[orientation], isPackaged: PACKAGED_STAMPS.includes(cc), svg },
      ];
    }),
  );
}

function frames(): Entry[] {
  const costs: number[] = json('assets/frames/frames_config.json').fc;
  return SEASONS.flatMap((season) =>
    [0, ...costs].map((_, n): Entry => {
      const svg = async () => (await painter('frames/frames.mjs')).frame(season, n);
      const name = n ? `${season}_${n}` : `default_${season}`;
      return [`frames/${name}.png`, { width: 700, isPackaged: n === 0, svg }];
    }),
  );
}

function json(path: string) {
  return JSON.parse(readFileSync(join(ROOT, path), 'utf8'));
}

/** By its full address, since a bundled configuration lies elsewhere than its sources. */
function painter(path: string) {
  return import(pathToFileURL(join(ROOT, 'art', path)).href);
}
