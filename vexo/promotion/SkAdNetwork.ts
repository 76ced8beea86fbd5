import { ask } from '../../platform/ask.ts';
import { reasonOf } from '../../platform/reasonOf.ts';
import { bool, isMap, layout, may, type Of, parseJson, tableOf, text } from '../../platform/record.ts';
import * as QuestRuntimes from '../config/QuestRuntimes.ts';
import * as ExperimentController from '../controllers/ExperimentController.ts';
import { state } from '../state.ts';
import * as VexoConstants from '../VexoConstants.ts';
import * as VexoUtils from '../VexoUtils/index.ts';

/*
 * On iPhones, the system itself tells a game's maker who has sent a player to its page in the App Store. That takes a
 * signature for each game and place, fetched when the game is shown.
 */

const SignResult = layout({
  error: may('e', text),
  signature: may('d', text),
  version: may('v', text),
  adNetwork: may('a', text),
  sourceId: may('s', text),
  campaignId: may('c', text),
  targetId: may('t', text),
  nonce: may('n', text),
  fidelity: may('f', text),
  /** In milliseconds since 1970. */
  timestamp: may('ts', text),
});
type SignResult = Of<typeof SignResult>;

const SignResponse = layout({
  entries: may('n', tableOf(SignResult)),
  success: may('s', bool),
  error: may('e', text),
});

const campaigns = new Map([
  ['quest_center', 1],
  ['Adwall', 4],
]);

/** By place and game. */
const signatures = new Map<string, SignResult>();
const keyOf = (storeId: string, source: string) => `${source} ${storeId}`;

const isOn = (experiment: string) => ExperimentController.getChosenVariant(experiment) !== 0;

function isActive(): boolean {
  const { skAdsEnabled, clientId, isAttEligible } = state.init;
  return skAdsEnabled && isOn('vexoSKAdNetwork') && clientId === 1 && isAttEligible;
}

/** Players who have only seen the game can count, too: from iOS 14.5 on, where it isn't switched off for the place. */
function doViewsCount(source: string): boolean {
  const { skAdsViewThrough, iosVersion } = state.init;
  const switchedOff = QuestRuntimes.getRuntime('skvtd');
  const places = isMap(switchedOff) && Array.isArray(switchedOff.channels) ? switchedOff.channels : [];
  return (
    !places.includes(source) && skAdsViewThrough && VexoUtils.safeDouble(iosVersion) >= 14.5 && isOn('vexoSKAdRedirect')
  );
}

function findSignature(storeId: string, source: string): SignResult | undefined {
  const key = keyOf(storeId, source);
  const found = signatures.get(key);
  const seconds = VexoUtils.safeInt(QuestRuntimes.getRuntime('skads')) || 3600;
  const isValid = VexoUtils.getCurrentTimestampMs() < VexoUtils.safeInt(found?.timestamp) + 1000 * seconds;
  if (found && isValid) return found;
  signatures.delete(key);
}

/** These games are shown: a tap on one may follow. */
export function fetchMultiAdSignature(gameIds: readonly number[], source: string): void {
  if (!isActive() || !source) return;
  const storeIds = gameIds
    .map(VexoUtils.getAppStoreIdForGameId)
    .filter((storeId) => storeId && !findSignature(storeId, source));
  const own = VexoUtils.getAppStoreIdForGameId(state.init.gameId);
  if (storeIds.length > 0 && own) fetchSignatures(storeIds, own, source);
}

async function fetchSignatures(storeIds: readonly string[], own: string, source: string): Promise<void> {
  const isView = doViewsCount(source);
  const entries = storeIds.map((t, i) => [i + 1, { c: campaigns.get(source) ?? 198, t, f: isView ? 0 : 1 }]);
  const request = {
    v: state.init.iosVersion,
    s: VexoConstants.ENV === 'staging' ? '0' : own,
    i: isView ? '2.2' : '2.1',
    n: Object.fromEntries(entries),
  };
  const headers = { 'content-type': 'application/x-www-form-urlencoded' };
  const body = `data=${JSON.stringify(request)}`;
  const reply = await ask(VexoConstants.adSignatureLink(), { method: 'POST', headers, body });
  if (!reply) return;
  try {
    take(SignResponse.read(parseJson(await reply.text())), source);
  } catch (error) {
    track('jsonParseFailure', reasonOf(error), 'fetchAdSignatureHelper');
  }
}

function take({ entries, success, error }: Of<typeof SignResponse>, source: string): void {
  if (!success && error) {
    track('errorResponse', error, 'updateAdResponse');
    return;
  }
  for (const result of entries.values()) {
    if (!result.error) signatures.set(keyOf(result.targetId, source), result);
  }
}

function track(fault: string, reason: string, step: string): void {
  VexoUtils.sendTracking('debug', fault, reason, 'skadnetwork', step, 'view_flutter');
}

/** Has the app show a game's page in the App Store; false when there is no signature for it. */
export function redirectToStore(storeId: string, source: string): boolean {
  const found = isActive() && findSignature(storeId, source);
  if (!found) return false;
  VexoUtils.makePlatformCall('redirectForSKAds', {
    version: found.version,
    target: found.targetId,
    adn: found.adNetwork,
    camp: found.campaignId,
    ts: found.timestamp,
    sign: found.signature,
    source: found.sourceId,
    nonce: found.nonce,
    flutter: true,
    fidelity: found.fidelity,
  });
  return true;
}
