import { signal } from '@preact/signals';
import * as navigation from '../../platform/navigation/index.ts';
import { Owner } from '../../platform/Owner.ts';
import { closeActivity } from '../VexoUtils/index.ts';

/** The one that is open. */
export const opened = signal<QuestCentre | undefined>();

/** What is behind a quest centre's screen. From its opening to its closing, it hears of every change. */
export abstract class QuestCentre extends Owner {
  /** Resolves when the screen has gone. */
  readonly closed = new Promise<void>((resolve) => this.own(resolve));

  constructor() {
    super();
    this.register(opened);
    // The device's own way back doesn't count as a tap on the screen's.
    this.own(navigation.onBack(() => closeActivity('quest_center')));
  }

  abstract uiRebuild(): void;
}
