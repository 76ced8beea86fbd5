import * as purchases from '../../../platform/purchases.ts';
import * as GameEconomy from '../../core/GameEconomy/index.ts';
import * as steps from '../../core/steps.ts';
import * as Util from '../../core/Util/index.ts';
import * as EconomySpecific from '../../game/EconomySpecific.ts';
import * as GameController from '../../game/GameController/index.ts';
import * as TrackUtil from '../../game/TrackUtil/index.ts';
import * as VexoFeatures from '../quests/VexoFeatures.ts';
import * as catalogue from './catalogue.ts';
import * as DealsLogic from './DealsLogic/index.ts';
import * as NoAdsController from './NoAdsController.ts';
import { consumables, packageName } from './Payments.ts';
import { type Goods, labelOf, show } from './PurchaseGratification.ts';
import * as StoreLogic from './StoreLogic.ts';
import { requestAdjustPurchaseVerification, writeAmount } from './verification.ts';

/**
 * Grants a purchase, saves the game, and only then tells the phone's store to consume the order: until then, the store
 * reports it again in every run. An order that was granted before is only consumed.
 */
export async function completePurchase(purchase: purchases.Purchase): Promise<void> {
  const isNew = !StoreLogic.record.deliveredOrders.includes(numberOf(purchase));
  const goods = isNew ? grant(purchase) : undefined;
  const isKept = await GameController.saveData();
  const ending = isKept && end(purchase);
  if (goods) announce(purchase, goods);
  await ending;
}

/** Some orders, such as those for a code, have no number. Their token is nobody else's. */
const numberOf = ({ purchaseId, token }: purchases.Purchase) => `${purchaseId || token}`;

/** Changes everything in one step, so that it is saved together or not at all. */
function grant(purchase: purchases.Purchase): Goods {
  const { productId } = purchase;
  const oid = numberOf(purchase);
  const goods = getGoods(productId);
  const { pid, isNoAds, contents } = goods;
  const order = { pid, oid, dollarValue: getDollarValue(goods) };
  GameEconomy.addCash(contents.coins, 'purchase', order);
  GameEconomy.addSpecialHints('normal', contents.normalHints, 'purchase', order);
  GameEconomy.addSpecialHints('burst', contents.burstHints, 'purchase', order);
  StoreLogic.record.deliveredOrders.push(oid);
  StoreLogic.record.lastPurchaseTimestamp = Util.getCurrentTimestamp();
  steps.run(
    () => isNoAds && EconomySpecific.sendEconomyTracking('purchase', 0, { ...order, pid: productId }),
    () => isNoAds && NoAdsController.noAdsPurchaseComplete(),
    // Before the player counts as a payer: payers are offered other deals.
    () => DealsLogic.handleDealPurchase(pid),
    GameController.setIsPayer,
    () => VexoFeatures.incrementActionForQuestType('purchaseCoins'),
  );
  return goods;
}

function getGoods(productId: string): Goods {
  const pid = productId.replace(`${packageName}.`, '');
  const isNoAds = NoAdsController.isNoAdsPackage(pid);
  const pack = findPack(pid);
  const coins = isNoAds ? 0 : Util.safeInt(pid.split('_')[1]);
  const contents = pack?.components ?? { coins, normalHints: 0, burstHints: 0 };
  // The order stays with the phone's store, which refunds it after some days.
  const isEmpty = Object.values(contents).every((count) => count <= 0);
  if (isEmpty && !isNoAds) throw new Error(`Nobody knows what is in ${pid}`);
  return { pid, isNoAds, pack, contents };
}

/** The saved pack may belong to another purchase, started later. Otherwise the catalogue knows the pack. */
function findPack(pid: string): catalogue.Pack | undefined {
  const last = catalogue.readPack(StoreLogic.record.lastPurchasePackData);
  if (last?.id === pid) return last;
  if (!StoreLogic.hasBundles() && pid in consumables) return undefined;
  return catalogue.getAllPacks().find(({ id }) => id === pid);
}

function getDollarValue({ pid, pack }: Goods): string {
  if (pack) return `${pack.cost}`;
  return writeAmount(StoreLogic.catalogue.peek()?.rows.find((row) => row.pid === pid)?.price ?? 1);
}

async function end(purchase: purchases.Purchase): Promise<void> {
  if (Util.isAndroid()) await purchases.consume(purchase);
  if (purchase.isToBeCompleted) await purchases.complete(purchase);
}

function announce(purchase: purchases.Purchase, goods: Goods): void {
  TrackUtil.sendTracking('store', 'cash', 'purchase', 'success', '', '', purchase.productId);
  TrackUtil.sendRuntimeTracking('purchase_success', '', labelOf(goods), TrackUtil.getCurrentScreenTracking());
  show(goods);
  requestAdjustPurchaseVerification(purchase, goods.pack?.cost ?? consumables[goods.pid] ?? 0);
}
