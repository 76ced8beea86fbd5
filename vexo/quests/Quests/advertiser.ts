import { ask } from '../../../platform/ask.ts';
import { uuid } from '../../../platform/uuid.ts';
import { game } from '../../client/game.ts';
import { state } from '../../state.ts';
import * as VexoConstants from '../../VexoConstants.ts';
import * as VexoUtils from '../../VexoUtils/index.ts';
import { isConfigLoaded } from './configuration.ts';

/*
 * As whom the player is known outside this game: to the maker's other games, which agree on one id for each device, and to
 * the attribution service, which tells who has brought a player to a game.
 */

export function getOptimizedAdvertiserId(): string {
  const { player } = state;
  return (player?.optimizeAdIdForLimitAdTracking && player.optimizedAdIdDataSharing) || getAdId();
}

function getAdId(): string {
  const { adId, clientId } = state.init;
  return VexoUtils.isValidXpromoId(adId, clientId) ? adId : '';
}

const getXpromoId = () => state.init.xpromoId || getAdId();
const getNativeAdId = () => state.init.nativeAdId || getAdId();

export function allowCrossGameCalls(): boolean {
  return state.player !== undefined && VexoUtils.isValidXpromoId(getOptimizedAdvertiserId(), state.init.clientId);
}

/** Forgets what belongs to an id that is none. */
export function checkSharedAdvertiserId(): void {
  const { player } = state;
  if (!player || allowCrossGameCalls()) return;
  player.optimizedAdIdDataSharing = '';
  player.crossGameProgress.clear();
}

/** Settles for good which id the games use: the one of the game that was first on the device, if there was any. */
export function assignOptimizedAdvertiserId(shared?: string): void {
  const { player, init } = state;
  const isValid = (id: string) => VexoUtils.isValidXpromoId(id, init.clientId);
  if (!player || isValid(player.optimizedAdIdDataSharing)) return;
  const id = [shared ?? '', getXpromoId(), uuid()].find(isValid);
  if (!id) return;
  player.optimizedAdIdDataSharing = id;
  VexoUtils.sendTracking('pii_xpromo', '', getOptimizedAdvertiserId(), '', '', 'receiver');
}

export function trackIDFV(): void {
  const { clientId, iosVersion } = state.init;
  if (clientId === 1) VexoUtils.sendTracking('Xpromo', '', getXpromoId(), 'idfv_dau', iosVersion, 'idfv');
}

/** Another game was shown. The first time each day, the same place counts as a click, too. */
export function trackAdjustForXpromo(gameId: number, campaign: string, label?: string): void {
  const { player, game, init } = state;
  if (!player || !isConfigLoaded()) return;
  const tracker = VexoUtils.getAdjustTrackerForGameId(gameId);
  const place = `${campaign}_${init.gameId}`;
  const name = label ?? place;
  const isOwnCampaign = campaign.toLowerCase().startsWith('xpromo');
  const flag = (isSet: unknown) => (isSet ? 1 : 0);
  const facts = [game?.currentUserLevel ?? 0, game?.coins ?? 0, flag(game?.isPayer), flag(init.isLatWithoutAdjust)];
  const now = VexoUtils.getCurrentTimestamp();
  VexoUtils.sendTracking(
    'pii_xpromo',
    `${gameId}`,
    getOptimizedAdvertiserId(),
    isOwnCampaign ? campaign.toLowerCase() : `xpromo_${campaign}`,
    facts.join('_'),
    'donor',
    `${Math.trunc(VexoUtils.getDaysDiffBetweenTimestamps(now, game?.userCreatedTimestamp ?? 0))}`,
  );
  const click = [tracker, campaign, name, place].join('_');
  if (!player.adjustTrackStatus.get(click)) {
    player.adjustTrackStatus.set(click, true);
    hitAdjustClickTracking(tracker, campaign, place, name);
  }
  hitAdjustViewTracking(tracker, campaign, place, name);
}

function hitAdjustViewTracking(tracker: string, campaign: string, adgroup: string, creative: string): void {
  const url = `${getAttributionUrls().impressions}/impression/${tracker}`;
  ask(url, { method: 'POST', body: new URLSearchParams({ campaign, adgroup, creative, ...getDeviceId() }) });
}

function hitAdjustClickTracking(tracker: string, campaign: string, adgroup: string, creative: string): void {
  const { clicks, limitedClicks } = getAttributionUrls();
  const name = VexoConstants.ENV === 'staging' ? `staging${campaign}` : campaign;
  const body = new URLSearchParams({ campaign: name, adgroup, creative, s2s: '1', ...getDeviceId() });
  ask(`${state.init.isLatWithoutAdjust ? limitedClicks : clicks}/${tracker}`, { method: 'POST', body });
}

/** India has servers of its own. */
export function getAttributionUrls() {
  const { world, india } = game.settings.attributionUrls;
  return state.init.country === 'in' ? india : world;
}

/** By the name that the service has for ids of this kind. */
function getDeviceId(): Record<string, string> {
  const { clientId, isAttEligible, isLatWithoutAdjust } = state.init;
  if (clientId !== 1) return { gps_adid: getNativeAdId() };
  return isAttEligible && isLatWithoutAdjust ? { idfv: getXpromoId() } : { idfa: getNativeAdId() };
}
