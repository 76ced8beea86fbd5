import { readAsset } from '../platform/assets.ts';
import { parseJson } from '../platform/record.ts';

interface Offer {
  name: string;
  /** In US dollars. */
  price: number;
}

/** The parts that matter here of the game's own catalogues, for the plain store and for the one with bundles. */
interface Row {
  pid: string;
  value: number;
  price: number;
}
interface Pack {
  id: string;
  name: string;
  cost: number;
}
type Assortments = Record<'np' | 'p', { pkgs: Record<string, Pack> }>;

let offers: Promise<ReadonlyMap<string, Offer> | undefined> | undefined;

/** A product of the game, by the last part of its id. Where the network has lost the lists, the next call reads them again. */
export async function findOffer(id: string): Promise<Offer | undefined> {
  offers ??= readOffers();
  const known = await offers;
  if (!known) offers = undefined;
  return known?.get(id);
}

async function readOffers(): Promise<ReadonlyMap<string, Offer> | undefined> {
  const [rows, bundles] = await Promise.all([
    read<Row[]>('storeScreen.json'),
    read<Record<string, Assortments>>('store_data.json'),
  ]);
  if (!rows || !bundles) return undefined;
  const packs = Object.values(bundles)
    .flatMap(({ np, p }) => [np, p])
    .flatMap(({ pkgs }) => Object.values(pkgs));
  return new Map<string, Offer>([
    // A pack that costs 5 sells for 4.99.
    ...packs.map(({ id, name, cost }) => [id, { name, price: (100 * cost - 1) / 100 }] as const),
    ...rows.map(({ pid, value, price }) => [pid, { name: value ? `${value} Coins` : 'No Ads', price }] as const),
  ]);
}

async function read<T>(file: string): Promise<T | undefined> {
  return parseJson(await readAsset(`assets/configs/${file}`)) as T | undefined;
}
