import { signal } from '@preact/signals';
import * as navigation from '../../platform/navigation/index.ts';
import type { Owner } from '../../platform/Owner.ts';
import type { QuestViewData } from '../records/QuestViewData.ts';
import { closeActivity } from '../VexoUtils/index.ts';

/** What is behind a quest centre's screen. */
export interface QuestCentre extends Owner {
  /** Called after every change, as long as the screen is open. */
  uiRebuild(): void;
}

/** The one that is open. */
export const opened = signal<QuestCentre | undefined>();

/** Tapped quests that are still being paid, until their coins have arrived. The list stays as it is meanwhile. */
export const paying = signal<readonly QuestViewData[]>([]);

export function open(centre: QuestCentre): void {
  centre.register(opened);
  centre.own(() => {
    paying.value = [];
  });
  // The device's own way back doesn't count as a tap on the screen's.
  centre.own(navigation.onBack(() => closeActivity('quest_center')));
}

/** Resolves once nobody looks at a quest centre. */
export async function allClosed(): Promise<void> {
  const centre = opened.peek();
  if (centre) await new Promise<void>((resolve) => centre.own(resolve));
}
