import type { AdwallInitParams } from './records/adwall.ts';
import type { GameStateInfo } from './records/GameStateInfo.ts';
import type { QuestConfig } from './records/QuestConfig.ts';
import type { QuestGeneralData } from './records/QuestGeneralData.ts';
import { QuestInitParams } from './records/QuestInitParams.ts';

let init: QuestInitParams | undefined;

/**
 * What the whole package looks at: the quests and the player's progress with them. It is plain data. The engine
 * (`quests/`) changes it, configuration and sync (`config/`) bring it from files and servers, the quest centre (`centre/`)
 * shows it and hears of every change by `QuestManagerViewModel.uiRebuildHandler`.
 */
export const state = {
  /** How the game has started the package. */
  get init(): QuestInitParams {
    init ??= QuestInitParams.empty();
    return init;
  },
  set init(given) {
    init = given;
  },
  /** Likewise, the wall with its maker's other games. */
  adwall: undefined as AdwallInitParams | undefined,
  /** The game, as it last told. */
  game: undefined as GameStateInfo | undefined,
  /** All that is saved. None before the file is read: until then, nothing is counted or written. */
  player: undefined as QuestGeneralData | undefined,
  /** By id, in their file's order: the quests of this player, and all that there are. */
  currentQuests: new Map<string, QuestConfig>() as ReadonlyMap<string, QuestConfig>,
  allQuests: new Map<string, QuestConfig>() as ReadonlyMap<string, QuestConfig>,
  /** The servers' rules for counting are applied. */
  isProcessingLoaded: false,
  /** Whether the servers have answered in this run, however they did. */
  crossGameProgressFetched: false,
  /** The maker's other games on this device. */
  installedApps: [] as readonly number[],
  /** What the game leaves free above its own screens, in the page's pixels; 0 leaves it to the device. */
  notchOverride: 0,
};
