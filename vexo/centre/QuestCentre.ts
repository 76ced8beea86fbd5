import { signal } from '@preact/signals';
import { Owner } from '../../platform/Owner.ts';

/** The one that is open. */
export const opened = signal<QuestCentre | undefined>();

/** What is behind a quest centre's screen. From its opening to its closing, it hears of every change. */
export abstract class QuestCentre extends Owner {
  /** Resolves when the screen has gone. */
  readonly closed = new Promise<void>((resolve) => this.own(resolve));

  constructor() {
    super();
    this.register(opened);
  }

  abstract uiRebuild(): void;
}
