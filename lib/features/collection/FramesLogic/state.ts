import {
  int,
  type Kind,
  later,
  layout,
  listOf,
  may,
  type Section,
  tableOf,
  text,
} from '../../../../platform/record.ts';
import * as GameController from '../../../game/GameController/index.ts';
import { Season } from '../Season.ts';

const season: Kind<Season | undefined> = { ...later(() => Season.kind), empty: () => undefined };

/** Its id is a text in all files. */
export const wonFrame = layout({ name: may('name', text), image: may('image', text), id: may('id', text) });

const saved = layout({
  /** The one that the player is in: until its last race is over. None before the servers have said what time it is. */
  seasonShownToUser: may('ssu', season),
  currentSeasonFrameTokensCollected: may('csf', int),
  /** Those that the player has been here in, in their order. */
  seasonsParticipated: may('sp', listOf(season)),
  /** The best frame of each season that is over, by the season's id. */
  seasonsBestFrameCollectedInfo: may('sbfc', tableOf(wonFrame)),
  /** They count for the season once the race is over. */
  tokensInCurrentRiverRace: may('tcr', int),
});

export let state = saved.empty();

export function saveData(): Section {
  return saved.write(state);
}

export function loadDataAndInit(section: Section): void {
  state = saved.read(section);
}

export function change(changes: Partial<typeof state>): void {
  state = { ...state, ...changes };
  GameController.saveData();
}
