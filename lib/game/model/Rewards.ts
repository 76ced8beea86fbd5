import * as Util from '../../core/Util/index.ts';
import * as GameController from '../GameController/index.ts';

/** What a player can be given, by its field in the texts that name rewards. */
const rewardTypes = [
  'coins',
  'normalHint',
  'windHint',
  'burstHint',
  'normalHintDiscount',
  'windHintDiscount',
  'burstHintDiscount',
  'boostedNormalHint',
  'autoWindHint',
] as const;

export type RewardType = (typeof rewardTypes)[number];
/** What makes a hint stronger for a while. */
export type Booster = 'boostedNormalHint' | 'autoWindHint';

export interface Reward {
  rewardType: RewardType;
  /** Coins or hints; minutes of a discount or booster. */
  rewardQuantity: number;
}

const MOST = 3;
/** Written texts have no fields for boosters. */
const FIELDS = 7;

/** The order in which rewards are shown. */
const rewardsOrder: readonly RewardType[] = [
  'coins',
  'normalHintDiscount',
  'windHintDiscount',
  'burstHintDiscount',
  'normalHint',
  'windHint',
  'burstHint',
  'boostedNormalHint',
  'autoWindHint',
];

/** Up to three rewards that are given together. */
export class Rewards {
  rewards: Reward[] = [];

  static copy({ rewards }: Rewards): Rewards {
    const copy = new Rewards();
    copy.rewards = rewards.map((reward) => ({ ...reward }));
    return copy;
  }

  static parse(text: string): Rewards {
    const rewards = new Rewards();
    rewards.parseRewardString(text);
    return rewards;
  }

  /** Adds what a text names: "15-1" are 15 coins and a normal hint. A field may carry a label: "coins_15". */
  parseRewardString(text: string): void {
    text.split('-').forEach((field, i) => {
      const type = rewardTypes[i];
      const [first, labelled = first] = field.split('_');
      const quantity = Util.safeInt(labelled);
      if (type && quantity > 0) this.addReward(type, quantity);
    });
  }

  toString(): string {
    const quantities = new Map(this.rewards.map(({ rewardType, rewardQuantity }) => [rewardType, rewardQuantity]));
    return rewardTypes
      .slice(0, FIELDS)
      .map((type) => quantities.get(type) ?? 0)
      .join('-');
  }

  /** One too many is left out. */
  addReward(rewardType: RewardType, rewardQuantity: number): void {
    if (this.rewards.length < MOST) this.rewards.push({ rewardType, rewardQuantity });
  }

  removeReward(type: RewardType): void {
    const index = this.rewards.findIndex(({ rewardType }) => rewardType === type);
    if (index >= 0) this.rewards.splice(index, 1);
  }

  getRewardQuantity(type: RewardType): number {
    return this.rewards.find(({ rewardType }) => rewardType === type)?.rewardQuantity ?? 0;
  }

  getCoinRewardValue(): number {
    return this.getRewardQuantity('coins');
  }

  /** What it would cost in coins. Nobody can buy discounts and boosters. */
  getEquivalentCashVaue(): number {
    const { normalHintCost, windHintCost, burstHintCost } = GameController;
    const prices: Partial<Record<RewardType, number>> = {
      coins: 1,
      normalHint: normalHintCost.value,
      windHint: windHintCost.value,
      burstHint: burstHintCost.value,
    };
    return this.rewards.reduce((sum, reward) => sum + reward.rewardQuantity * (prices[reward.rewardType] ?? 0), 0);
  }

  /** Puts them into the order in which they are shown. */
  sort(): void {
    const place = ({ rewardType }: Reward) => rewardsOrder.indexOf(rewardType);
    this.rewards.sort((a, b) => place(a) - place(b));
  }
}
