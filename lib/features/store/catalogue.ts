import {
  bool,
  int,
  type Kind,
  layout,
  listOf,
  mapOf,
  may,
  must,
  type Of,
  parseJson,
  positive,
  real,
  type Section,
  text,
} from '../../../platform/record.ts';
import * as QVDownloadManager from '../../core/downloads/QVDownloadManager.ts';
import * as Log from '../../core/Log.ts';
import * as Util from '../../core/Util/index.ts';
import * as StoreLogic from './StoreLogic.ts';

/*
 * What the store sells, as its two files say: one for the plain store, and one for the store with bundles and deals.
 * Either can be renewed without a new app.
 */

const row = layout({
  /** The product's own part of its id. */
  pid: must('pid', text),
  /** In coins; what the player gets is named by the product. */
  value: must('value', int),
  /** How many percent more coins there are than for the same money in the smallest pack. */
  discount: must('discount', int),
  tag: must('tag', text),
  /** In US dollars. */
  price: must('price', real),
});
export type Row = Of<typeof row>;

const amount: Kind<number> = { ...int, read: (value) => Util.safeInt(value) };
/** One that no picture has is as good as none. */
const pictureName: Kind<string> = { ...text, read: String };

const components = layout({
  coins: may('c', amount),
  normalHints: may('nh', amount),
  burstHints: may('bh', amount),
});
export type Components = Of<typeof components>;

export const pack = layout({
  id: may('id', text),
  /** "COINS", "BUNDLE", "NO_ADS", or a deal: "LD" for lightning, "RD" for reactivation. */
  type: may('type', text),
  name: may('name', text),
  components: may('components', components),
  /** In whole US dollars. */
  cost: may('cost', positive),
  /** How many minutes a deal lasts. */
  duration: may('duration', int),
  img: may('img', pictureName),
  hotDealTag: may('hotDealTag', bool),
  popularTag: may('popularTag', bool),
  /** Whether the card shows what its contents would cost otherwise, and how many percent that is more. */
  strikedPrice: may('strikedPrice', bool),
  discountTag: may('discountTag', bool),
});
export type Pack = Of<typeof pack>;

const views = mapOf(listOf(text));
const assortment = layout({
  /** By their keys, which the views name. */
  packs: may('pkgs', mapOf(pack)),
  miniStoreViews: may('mini_store_views', views),
  fullStoreViews: may('full_store_views', views),
  /** How many coins are worth one US dollar. */
  dollarCoinValue: may('dollarCoinValue', int),
});
export type Assortment = Of<typeof assortment>;

const assortments = layout({ payers: must('p', assortment), others: must('np', assortment) });
const bundles = layout({ android: must('android', assortments), ios: must('ios', assortments) });

/** Both files are read whichever store is open: what was begun in one may be paid for only when the other is. */
export async function initStoreScreenUIInfo(): Promise<void> {
  await Promise.all([
    load('storeScreen.json', (file) => {
      StoreLogic.catalogue.rows = listOf(row).read(file);
    }),
    load('store_data.json', (file) => {
      const { android, ios } = bundles.read(file);
      Object.assign(StoreLogic.catalogue, Util.isAndroid() ? android : ios);
    }),
  ]);
}

/** A pack that was saved, if it can still be read. */
export function readPack(saved: Section): Pack | undefined {
  try {
    return pack.read(saved);
  } catch {
    return undefined;
  }
}

/** Those of players who have paid before, and those of all others. */
export function getAllPacks(): Pack[] {
  const { payers, others } = StoreLogic.catalogue;
  return [payers, others].flatMap((assortment) => Object.values(assortment?.packs ?? {}));
}

function load(name: string, take: (file: unknown) => void): Promise<void> {
  const markDataLoaded = (json: string) => {
    try {
      take(parseJson(json));
    } catch (error) {
      Log.e(`Error in reading the storeScreen data ${error}`);
      // The packaged file takes the place of a download that can't be used.
      throw error;
    }
  };
  return QVDownloadManager.loadData(name, markDataLoaded, `assets/configs/${name}`);
}
