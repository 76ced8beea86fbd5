import { isMap } from '../../platform/record.ts';
import { makersGames } from '../../wire/makersGames.ts';
import { isInGame } from '../client/ClientHandler.ts';
import { game } from '../client/game.ts';
import * as QuestRuntimes from '../config/QuestRuntimes.ts';
import * as ExperimentController from '../controllers/ExperimentController.ts';
import * as Quests from '../quests/Quests/index.ts';
import { state } from '../state.ts';
import * as VexoConstants from '../VexoConstants.ts';
import * as VexoUtils from '../VexoUtils/index.ts';
import { getSignatureStringForGameId } from './singleTapSignatures.ts';

/* Some Androids have an installer of their maker's or carrier's: it installs a game without its page in the store. */

/** Under which the installer knows the maker's games. The servers can have other ones. */
const gameIdToCampaignId = new Map(makersGames.map(({ id, campaign }) => [`${id}`, campaign]));
export const getSiteId = () => (VexoConstants.ENV === 'staging' ? 271 : 270);

/** Where the servers' list of places has them. */
const places = new Map([
  ['quest_center', 0],
  ['Adwall', 2],
]);

const getVariant = () => ExperimentController.getChosenVariant('vexoSingleTapInstallV2');
export const isSingleTapInstallV2ExperimentActive = () => getVariant() !== 0;

function getSetting(name: string): unknown[] {
  const settings = QuestRuntimes.getRuntime(`stin${getVariant()}`) ?? QuestRuntimes.getRuntime('stin1');
  const list = isMap(settings) ? settings[name] : undefined;
  return Array.isArray(list) ? list : [];
}

/** By game: "41_1041". */
export function getCampaigns(): ReadonlyMap<string, number> {
  const own = getSetting('cid').flatMap((item): [string, number][] => {
    const [id = '', campaign] = `${item}`.split('_');
    return campaign === undefined ? [] : [[id, VexoUtils.safeInt(campaign)]];
  });
  return own.length > 0 ? new Map(own) : gameIdToCampaignId;
}

/** Whether there is one on this phone, once somebody has looked. */
let isInstallerThere: boolean | undefined;

async function lookForInstallers(): Promise<void> {
  isInstallerThere = await VexoUtils.areAnyAppsInstalled();
}

/** Games are shown that could be installed: soon it matters. */
export function prepare(): void {
  if (isInstallerThere === undefined) lookForInstallers();
}

export async function inSessionResetData(): Promise<void> {
  if (state.init.clientId !== 0 || !isInGame()) return;
  await lookForInstallers();
  const channels = getSetting('cha').join(',');
  VexoUtils.sendTracking('Xpromo', 'sti_v2', 'elig_dau_check', isInstallerThere ? '1' : '0', channels, '');
}

export function shouldUseSingleTapInstallV2(gameId: string, source: string): boolean {
  if (state.init.clientId !== 0 || !isSingleTapInstallV2ExperimentActive()) return false;
  const place = places.get(source);
  const isPlaceOn = place !== undefined && VexoUtils.safeInt(getSetting('cha')[place]) === 1;
  const conditions: [fault: string, isMet: boolean][] = [
    ['eligi-ignite-avail', isInstallerThere === true],
    ['eligi-channel-support', isPlaceOn],
    ['eligi-target-support', getCampaigns().has(gameId)],
  ];
  const fault = conditions.find(([, isMet]) => !isMet)?.[0];
  VexoUtils.sendTracking('Xpromo', 'trig-redirection', fault ?? 'success', 'sti_v2', '', source, gameId);
  return !fault;
}

export function installUsingSingleTapInstall(gameId: string, source: string): void {
  VexoUtils.launchAppUrl(generateSingleTapInstallLink(gameId, source), source, '');
}

function generateSingleTapInstallLink(gameId: string, source: string): string {
  const signature = getSignatureStringForGameId(gameId);
  const kind = signature ? '1' : '2';
  VexoUtils.sendTracking('Xpromo', 'sti_v2', 'click', source, '', kind);
  const target = `siteId=${getSiteId()}&campaignId=${getCampaigns().get(gameId)}`;
  const rest = `tsti=${signature !== ''}&updateApp=false${signature}`;
  const attribution = encodeURIComponent(getAdjustTrackingUrl(gameId, kind, source));
  return `${game.settings.installerUrl}/v2/delivers/clickAd.jsp?${target}&${rest}&dvURL=${attribution}`;
}

/** The installer calls it for the install. */
function getAdjustTrackingUrl(gameId: string, kind: string, source: string): string {
  const { gameId: own } = state.init;
  const tracker = VexoUtils.getAdjustTrackerForGameId(VexoUtils.safeInt(gameId));
  const campaign = `${source}sti_v2_${kind}`;
  const place = `campaign=${campaign}&adgroup=${campaign}_${own}&creative=${source}_${own}`;
  return `${Quests.getAttributionUrls().clicks}/${tracker}?${place}&gps_adid=${Quests.getOptimizedAdvertiserId()}`;
}
