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
import * as DealsLogic from './DealsLogic/index.ts';
import * as StoreLogic from './StoreLogic.ts';

/*
 * What the store sells, read from two files: one for the plain store, one for the store with bundles and deals. Both
 * can be renewed without a new app.
 */

const row = layout({
  /** The last part of the product's id. */
  pid: must('pid', text),
  /** The coins that the card shows. Those that are granted stand in the product's id. */
  value: must('value', int),
  /** How many percent more coins a dollar buys than in the smallest pack. */
  discount: must('discount', int),
  tag: must('tag', text),
  /** In US dollars. */
  price: must('price', real),
});
export type Row = Of<typeof row>;

const amount: Kind<number> = { ...int, read: (value) => Util.safeInt(value) };
/** A value that isn't text becomes a name that no picture has, and the card shows its usual one. */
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
  /** Whether the card shows what the contents would cost separately, and how many percent the pack saves. */
  strikedPrice: may('strikedPrice', bool),
  discountTag: may('discountTag', bool),
});
export type Pack = Of<typeof pack>;

const views = mapOf(listOf(text));
const assortment = layout({
  /** By key. The views below are lists of keys. */
  packs: may('pkgs', mapOf(pack)),
  miniStoreViews: may('mini_store_views', views),
  fullStoreViews: may('full_store_views', views),
  /** How many coins are worth one US dollar. */
  dollarCoinValue: may('dollarCoinValue', int),
});
export type Assortment = Of<typeof assortment>;

const assortments = layout({ payers: must('p', assortment), others: must('np', assortment) });
const bundles = layout({ android: must('android', assortments), ios: must('ios', assortments) });

let whenRead: Promise<void> | undefined;

/**
 * Resolves when the catalogue is there, however long the network takes. It is read whole, whichever store this run has: a
 * purchase from the other one may still be delivered.
 */
export function initStoreScreenUIInfo(): Promise<void> {
  whenRead ??= read();
  return whenRead;
}

async function read(): Promise<void> {
  const [rows, { android, ios }] = await Promise.all([
    load('storeScreen.json', listOf(row)),
    load('store_data.json', bundles),
  ]);
  StoreLogic.catalogue.value = { rows, ...(Util.isAndroid() ? android : ios) };
  DealsLogic.goOnWithDay();
}

/** A pack that was saved, if it can still be read. */
export function readPack(saved: Section): Pack | undefined {
  try {
    return pack.read(saved);
  } catch {
    return undefined;
  }
}

/** The packs for players who have paid before, and those for all others. */
export function getAllPacks(): Pack[] {
  const { payers, others } = StoreLogic.catalogue.peek() ?? {};
  return [payers, others].flatMap((assortment) => Object.values(assortment?.packs ?? {}));
}

async function load<T>(name: string, kind: Kind<T>): Promise<T> {
  let file = kind.empty();
  const markDataLoaded = (json: string) => {
    try {
      file = kind.read(parseJson(json));
    } catch (error) {
      Log.e(`Error in reading the storeScreen data ${error}`);
      // Makes the loader use the packaged file instead of a damaged download.
      throw error;
    }
  };
  await QVDownloadManager.loadSurely(name, markDataLoaded, `assets/configs/${name}`);
  return file;
}
