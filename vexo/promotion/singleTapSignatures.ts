import { bool, int, isMap, layout, may, type Of, parseJson, text } from '../../platform/record.ts';
import { state } from '../state.ts';
import * as VexoConstants from '../VexoConstants.ts';
import * as VexoUtils from '../VexoUtils/index.ts';
import { getCampaigns, getSiteId, isSingleTapInstallV2ExperimentActive, prepare } from './SingleTapInstallV2.ts';

/* By these, the installer knows that it was this game that has sent the player. */

const SingleTapInstallV2Signature = layout({
  campaignId: may('c', int),
  sign: may('d', text),
  /** The servers haven't signed this one. */
  exception: may('e', bool),
  nonce: may('n', text),
  siteId: may('s', int),
  tap: may('t', int),
  /** In seconds since 1970. */
  expiry: may('ts', int),
  version: may('v', int),
});

/** In seconds. One that ends sooner is renewed. */
const LEAST = 600;

const signatures = new Map<string, Of<typeof SingleTapInstallV2Signature>>();

/** These games are shown: a tap on one may follow. */
export async function fetchSingleTapMultiSignature(gameIds: readonly string[]): Promise<void> {
  if (!isSingleTapInstallV2ExperimentActive()) return;
  prepare();
  const now = VexoUtils.getCurrentTimestamp();
  const wanted = gameIds.filter((id) => (signatures.get(id)?.expiry ?? 0) - now <= LEAST);
  if (wanted.length === 0) return;
  for (const id of wanted) signatures.delete(id);
  const campaigns = getCampaigns();
  const games = Object.fromEntries(wanted.map((id) => [id, { c: campaigns.get(id) ?? null }]));
  const request = { gid: `${state.init.gameId}`, refId: state.init.refId };
  const reply = await VexoUtils.callServer(
    'dtis',
    'sign',
    { ...request, campaigns: JSON.stringify({ v: 1, t: 1, n: games, s: getSiteId() }) },
    { url: VexoConstants.vexoServerRest() },
  );
  const signed = reply?.success && parseJson(reply.data.signatures);
  if (!isMap(signed) || !isMap(signed.n)) return;
  for (const [id, found] of Object.entries(signed.n)) {
    const signature = SingleTapInstallV2Signature.read(found);
    if (!signature.exception) signatures.set(id, signature);
  }
}

/** As a part of the installer's link; empty when there is none. */
export function getSignatureStringForGameId(gameId: string): string {
  const found = signatures.get(gameId);
  return found ? `&sver=${found.version}&snc=${found.nonce}&sts=${found.expiry}&sig=${found.sign}` : '';
}
