// Not built yet.
import type { QuestCentreState } from './QuestCentreState.ts';

/** All quests, one above the other. */
export function QuestListView(_props: { state: QuestCentreState }) {
  return null;
}
