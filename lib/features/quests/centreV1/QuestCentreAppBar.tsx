// Not built yet.
import type { QuestCentreState } from './QuestCentreState.ts';

/** The way back, the title and the wallet. */
export function QuestCentreAppBar(_props: { state: QuestCentreState }) {
  return null;
}
