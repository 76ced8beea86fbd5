import type { Purchase } from '../../../platform/purchases.ts';
import * as Analytics from '../../core/tracking/Analytics.ts';
import * as Util from '../../core/Util/index.ts';
import * as TrackUtil from '../../game/TrackUtil/index.ts';

/* Reports purchases and their revenue to the attribution service. What is granted doesn't depend on it. */

const PASSED = 'k3p9wd';
const NOT_VERIFIED = 'y1t7hc';
const tokens = new Map([
  ['Passed', PASSED],
  ['Failed', 'r6x2vb'],
  ['Unknown', 'u8m5gq'],
  ['Not verified', NOT_VERIFIED],
]);

interface Sale {
  order: string;
  /** In US dollars. */
  amount: number;
}

/** Purchases that the app was asked to verify. It answers in the same order. */
const asked: Sale[] = [];

/** On Android, the app verifies the purchase first. */
export function requestAdjustPurchaseVerification(purchase: Purchase, amount: number): void {
  const { purchaseId, productId: sku, token: purchaseToken, developerPayload } = purchase;
  if (!Util.isAndroid()) {
    Analytics.triggerPurchaseVerificationEvent(PASSED, true, amount);
    return;
  }
  asked.push({ order: purchaseId, amount });
  const args = { sku, purchaseToken, developerPayload };
  Util.makeNativeCall('gameSpecific', { a: 'adjustPurchaseVerification', ...args });
}

/** As tracking writes amounts: "1.99", "5.0". */
export function writeAmount(dollars: number): string {
  return Number.isInteger(dollars) ? dollars.toFixed(1) : `${dollars}`;
}

export function adjustPurchaseVerificationCallback(status: string): void {
  const { order, amount } = asked.shift() ?? { order: '', amount: 0 };
  TrackUtil.sendTracking('store', 'adjust_verify', '', status, order, writeAmount(amount));
  const token = tokens.get(status) ?? NOT_VERIFIED;
  Analytics.triggerPurchaseVerificationEvent(token, status === 'Passed', amount);
}
