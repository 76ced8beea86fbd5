import { signal } from '@preact/signals';
import { QuestCentre } from '../../../../vexo/centre/QuestCentre.ts';

export class QuestCentreState extends QuestCentre {
  /** Grows with each change of quests or coins. */
  readonly changes = signal(0);

  uiRebuild(): void {
    this.changes.value++;
  }
}
