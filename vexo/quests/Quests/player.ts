import * as files from '../../../platform/files.ts';
import { reasonOf } from '../../../platform/reasonOf.ts';
import { giveBack, type Section } from '../../../platform/record.ts';
import * as QuestRuntimes from '../../config/QuestRuntimes.ts';
import * as features from '../../promotion/features.ts';
import { DailyQuestsData, QuestRotationData, QuestRuntimesData, SocialQuestsData } from '../../records/engineData.ts';
import { QuestGeneralData } from '../../records/QuestGeneralData.ts';
import { state } from '../../state.ts';
import * as VexoUtils from '../../VexoUtils/index.ts';
import * as DailyQuests from '../DailyQuests/index.ts';
import * as SocialQuests from '../SocialQuests.ts';
import { checkSharedAdvertiserId } from './advertiser.ts';
import { deliverKeptProgress } from './inGameSync.ts';
import { takeClaims } from './rounds.ts';

/** When the game was opened, for the maker's other games. */
export let lastGameOpenTimeStamp = 0;

export function initialize(): void {
  lastGameOpenTimeStamp = VexoUtils.getCurrentTimestamp();
}

/** Takes the saved file, or nothing for a new player. False when some of it was damaged: that alone is lost. */
export function loadPlayerData(saved: Section, isNew: boolean): boolean {
  const steps = [
    () =>
      giveBack(saved, (sound) => {
        state.player = readPlayerData(sound, isNew);
      }),
    takeClaims,
    QuestRuntimes.initialize,
    () => features.initialize(saved),
    deliverKeptProgress,
    checkSharedAdvertiserId,
  ];
  let isWhole = true;
  for (const step of steps) {
    try {
      step();
    } catch (error) {
      isWhole = false;
      VexoUtils.sendTracking('debug', 'playerDataFailure', reasonOf(error), 'quest_center', '', 'view_flutter');
    }
  }
  return isWhole;
}

function readPlayerData(saved: Section, isNew: boolean): QuestGeneralData {
  const player = QuestGeneralData.read(saved);
  if (isNew) player.optimizeAdIdForLimitAdTracking = true;
  // In old files their fields stand among the others.
  player.questRuntimesData ??= QuestRuntimesData.read(saved);
  player.dailyQuestsData ??= DailyQuestsData.read(saved);
  player.socialQuestsData ??= SocialQuestsData.read(saved);
  player.questRotationData ??= QuestRotationData.read(saved);
  return player;
}

let lastSave = 0;

/**
 * Writes the file as it is now, and where the game is just being written, only once that is kept: a quest that is claimed
 * without its coins would never pay them.
 */
export async function savePlayerData(isGameKept?: unknown): Promise<void> {
  if (!state.player) return;
  features.keep();
  const path = VexoUtils.pathOf(state.init.baseFile);
  const text = JSON.stringify(QuestGeneralData.write(state.player));
  const save = ++lastSave;
  if (isGameKept && !(await isGameKept)) return;
  // Meanwhile another player may have begun.
  if (save === lastSave) files.write(path, text);
}

/** Another player goes on here, or the same with what the servers had kept: `progressRetentionState` 1 says that all stays. */
export function resetQuestData({ progressRetentionState }: Section): void {
  const { player } = state;
  if (!player) return;
  if (progressRetentionState !== undefined) player.progressRetentionState = VexoUtils.safeInt(progressRetentionState);
  player.lastInGameProgress = '';
  if (player.progressRetentionState !== 1) {
    player.inGameProgress.clear();
    player.crossGameRelatedQuests.clear();
    player.lastInGameFetch = 0;
    player.lastInGameUpdate = 0;
    player.lastInGameMerge = 0;
    player.lastInGameLocalUpdate = 0;
    player.firstSyncHasHappened = 0;
    player.lastVersionFetch = 0;
    player.curQuestsVersion = '';
    SocialQuests.resetData();
    DailyQuests.resetData();
  }
  savePlayerData();
}
