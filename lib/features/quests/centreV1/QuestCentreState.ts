import { signal } from '@preact/signals';
import { Owner } from '../../../../platform/Owner.ts';
import type { ViewKey } from '../../../../platform/ViewKey.ts';
import { open, paying, type QuestCentre } from '../../../../vexo/centre/QuestCentre.ts';
import * as GameState from '../../../../vexo/client/GameState.ts';
import * as Quests from '../../../../vexo/quests/Quests/index.ts';
import type { QuestViewData } from '../../../../vexo/records/QuestViewData.ts';
import { claim } from '../common/claiming.ts';
import { Wallet } from '../common/Wallet.ts';

/** In milliseconds: of a claim's way into the wallet, and before a row or the list changes on its own account. */
const COUNT = 1800;
const PAUSE = 1000;

/** Each row belongs to a bucket and follows the quest that stands there. The rows themselves change only with a new list. */
export class QuestCentreState extends Owner implements QuestCentre {
  /** One for each row, from the top down. */
  readonly quests = signal<readonly QuestViewData[]>(Quests.getSortedQuestList());
  readonly wallet = new Wallet(GameState.getCoins(), COUNT);
  private isOutdated = false;

  constructor() {
    super();
    open(this);
    this.own(() => this.wallet.dispose());
  }

  /** Changes come in bursts, and some while the list is being read. */
  async uiRebuild(): Promise<void> {
    if (this.isOutdated) return;
    this.isOutdated = true;
    await Promise.resolve();
    this.isOutdated = false;
    if (this.isDisposed || paying.peek().length > 0) return;
    // What is still being counted would jump. And as long as the game doesn't know its coins, it speaks of none.
    if (!this.wallet.isCounting && GameState.getCoins() !== 0) this.wallet.count.value = GameState.getCoins();
    this.follow();
  }

  private follow(): void {
    const current = new Map(Quests.getSortedQuestList().map((quest) => [quest.config.bucketId, quest]));
    const shown = this.quests.peek();
    const next = shown.map((quest) => {
      const successor = current.get(quest.config.bucketId);
      return successor && !looksLike(successor, quest) ? successor : quest;
    });
    if (next.some((quest, i) => quest !== shown[i])) this.quests.value = next;
    if (shown.some(({ config }) => !current.has(config.bucketId))) this.resetQuestList();
  }

  /** A tap on a quest. When it pays, the coins go from the given one to the wallet, and the next quest comes. */
  async act(quest: QuestViewData, coin: ViewKey): Promise<void> {
    if (!(await claim(quest, coin)) || this.isDisposed) return;
    this.wallet.countTo(GameState.getCoins()).then(() => this.uiRebuild());
    this.resetQuest(quest);
  }

  /** After a claim, and when the time for a quest is up: its row shows what stands in the bucket then. */
  resetQuest({ config: { bucketId } }: QuestViewData): void {
    this.after(PAUSE, () => {
      const next = Quests.getSortedQuestListByBucket(bucketId);
      if (!next) return this.resetQuestList();
      this.quests.value = this.quests.peek().map((quest) => (quest.config.bucketId === bucketId ? next : quest));
    });
  }

  /** Makes the list anew: a bucket has no quest left, or other ones are due. */
  readonly resetQuestList = () => {
    this.after(PAUSE, () => {
      this.quests.value = Quests.getSortedQuestList();
    });
  };
}

function looksLike(one: QuestViewData, other: QuestViewData): boolean {
  return (
    one.getQuestDescription() === other.getQuestDescription() &&
    one.status === other.status &&
    one.curProgress === other.curProgress &&
    one.reqProgress === other.reqProgress
  );
}
