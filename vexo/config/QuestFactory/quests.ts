import { fetchFile } from '../../../platform/downloads.ts';
import { reasonOf } from '../../../platform/reasonOf.ts';
import { isMap, type Section } from '../../../platform/record.ts';
import { game } from '../../client/game.ts';
import * as Quests from '../../quests/Quests/index.ts';
import { QuestConfig } from '../../records/QuestConfig.ts';
import { state } from '../../state.ts';
import * as VexoConstants from '../../VexoConstants.ts';
import { callGame, safeInt, sendTracking } from '../../VexoUtils/index.ts';
import { CONTROL, hasBuckets, placeQuests } from './placement.ts';
import { save, useSaved } from './saved.ts';

const CURRENT = 'cur_quests.json';
const ALL = 'all_quests.json';

export function loadQuests(): void {
  useSaved(CURRENT, 'cur_quests_fail', Quests.loadQuestConfig);
  Quests.createNonPayerToPayerBucketMap();
  useSaved(ALL, 'all_quests_fail', (text) => Quests.loadQuestConfig(text, true));
}

/** Fetches the quests where they are others now, or missing; while they are tested, at every start. */
export async function checkQuestsVersion(): Promise<void> {
  const { questVersion, clientId, questAllocation } = state.init;
  const wanted = questVersion.get(`vexo_qc_ab_${clientId}`);
  if (wanted === undefined) return;
  const version = `${Math.max(wanted, 1)}`;
  const isSame = version === state.player?.curQuestsVersion && questAllocation === state.player.questVariant;
  const isChanged = !isSame || !Quests.isConfigLoaded();
  if (VexoConstants.ENV === 'prod' && !isChanged) return;
  if (!(await fetchQuests(version))) return;
  // Only now: a failed download is to be tried again.
  if (state.player) state.player.curQuestsVersion = version;
  if (isChanged) callGame('updateNewTag');
}

/** The second host steps in for the first once in a run. */
let hasFailed = false;

async function fetchQuests(version: string, isSpare = false): Promise<boolean> {
  const { init } = state;
  let status = 0;
  const file = await fetchFile(addressOf(version, isSpare), (failure) => {
    status = failure;
  });
  // Without a network there is nothing to tell; and the player may be another one by now.
  if ((!file && !status) || init !== state.init) return false;
  try {
    if (!file) throw new Error(`status ${status}`);
    return takeQuests(await file.text());
  } catch (error) {
    const family = hasFailed ? 'downloadThresholdExhausted' : 'downloadFallback';
    sendTracking('debug', 'configDownloadFailure', reasonOf(error), 'quest_center', family, 'view_flutter');
    if (hasFailed) return false;
    hasFailed = true;
    return fetchQuests(version, true);
  }
}

function addressOf(version: string, isSpare: boolean): string {
  const { contentUrl, spareContentUrl } = game.settings;
  const isTested = VexoConstants.ENV === 'staging';
  const { gameId, clientId } = state.init;
  const host = isSpare || isTested ? spareContentUrl : contentUrl;
  const folder = `${host}/misc_web_server/quest_center/${VexoConstants.ENV}/${gameId}/${clientId}`;
  return isTested ? `${folder}/quest.json` : `${folder}/v${version}/quest.json`;
}

/** Answers whether there are quests in it. Throws when it makes no sense. */
function takeQuests(json: string): boolean {
  const { qc: variants, quests } = readMap(JSON.parse(json));
  if (variants === undefined || quests === undefined) return false;
  const wanted = variantFor(readMap(variants));
  const chosen = [wanted, CONTROL].find((key) => hasBuckets(readMap(variants)[key]));
  if (!chosen) return false;
  const last = `qc_${state.player?.questVariant ?? ''}`;
  const { current, all } = placeQuests(readMap(variants), readMap(quests), chosen, last);
  const currentJson = write(current);
  const allJson = write(all);
  save(CURRENT, currentJson);
  Quests.onDownloadCurrentQuestConfig(currentJson);
  save(ALL, allJson);
  Quests.onDownloadAllQuestConfig(allJson);
  if (state.player) state.player.questVariant = chosen.replaceAll('qc_', '');
  return true;
}

/** Some variants are for newer games only. */
function variantFor(variants: Section): string {
  const key = `qc_${state.init.questAllocation}`;
  const variant = variants[key];
  return isMap(variant) && state.init.build < safeInt(variant.min_build) ? CONTROL : key;
}

function readMap(value: unknown): Section {
  if (isMap(value)) return value;
  throw new TypeError('not a map');
}

function write(quests: Map<string, QuestConfig>): string {
  return JSON.stringify(Object.fromEntries([...quests].map(([id, quest]) => [id, QuestConfig.write(quest)])));
}
