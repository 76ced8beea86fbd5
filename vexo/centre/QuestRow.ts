import { signal } from '@preact/signals';
import { Owner } from '../../platform/Owner.ts';
import type { QuestViewData } from '../records/QuestViewData.ts';

/** A row of the quest centre: the quest of a bucket, and how the next one takes its place. */
export class QuestRow extends Owner {
  readonly quest;
  /** On its way out, while its successor comes in. */
  readonly former = signal<QuestViewData | undefined>();
  readonly change = this.controller(350, { value: 1 });
  /** 1 at rest; on its way to 0 the row leaves. */
  readonly presence = this.controller(300, { value: 1 });

  constructor(quest: QuestViewData) {
    super();
    this.quest = signal(quest);
  }

  get bucketId(): number {
    return this.quest.peek().config.bucketId;
  }

  isAnother({ config }: QuestViewData): boolean {
    return config.questId !== this.quest.peek().config.questId;
  }

  update(quest: QuestViewData): void {
    const former = this.quest.peek();
    quest.replace = this.isAnother(quest);
    this.quest.value = quest;
    if (!quest.replace) return;
    this.former.value = former;
    this.change.forward(0).then(() => {
      this.former.value = undefined;
    });
  }

  remove(): Promise<void> {
    return this.presence.reverse();
  }
}
