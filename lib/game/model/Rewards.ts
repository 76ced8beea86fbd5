import * as Util from '../../core/Util/index.ts';
import * as GameController from '../GameController/index.ts';

/**
 * What a player can be given, by number: 0 coins; 1 normal, 2 wind, 3 burst hints; 4, 5, 6 minutes in which these cost
 * half; minutes of 7 the boosted normal hint, 8 the wind hint that comes by itself.
 */
interface Reward {
  rewardType: number;
  rewardQuantity: number;
}

const MOST = 3;
/** As texts name them: a field for each type up to the burst hint's discount. */
const FIELDS = 7;

/** For each type its place when rewards are shown: coins, discounts, hints, boosters. */
const rewardsOrder = [0, 4, 5, 6, 1, 2, 3, 7, 8];

/** Up to three rewards that are given together. */
export class Rewards {
  rewards: Reward[] = [];

  static copy({ rewards }: Rewards): Rewards {
    const copy = new Rewards();
    copy.rewards = rewards.map((reward) => ({ ...reward }));
    return copy;
  }

  /** Adds what a text names: "15-1" are 15 coins and a normal hint. A field may carry a label: "coins_15". */
  parseRewardString(text: string): void {
    text.split('-').forEach((field, type) => {
      const [first, labelled = first] = field.split('_');
      const quantity = Util.safeInt(labelled);
      if (quantity > 0) this.addReward(type, quantity);
    });
  }

  toString(): string {
    const fields = Array<number>(FIELDS).fill(0);
    for (const { rewardType, rewardQuantity } of this.rewards) {
      if (rewardType < FIELDS) fields[rewardType] = rewardQuantity;
    }
    return fields.join('-');
  }

  /** One too many is left out. */
  addReward(rewardType: number, rewardQuantity: number): void {
    if (this.rewards.length < MOST) this.rewards.push({ rewardType, rewardQuantity });
  }

  removeReward(type: number): void {
    const index = this.rewards.findIndex(({ rewardType }) => rewardType === type);
    if (index >= 0) this.rewards.splice(index, 1);
  }

  getRewardQuantity(type: number): number {
    return this.rewards.find(({ rewardType }) => rewardType === type)?.rewardQuantity ?? 0;
  }

  getCoinRewardValue(): number {
    return this.getRewardQuantity(0);
  }

  /** What it would cost in coins. Nobody can buy discounts and boosters. */
  getEquivalentCashVaue(): number {
    const { normalHintCost, windHintCost, burstHintCost } = GameController;
    const prices = [1, normalHintCost.value, windHintCost.value, burstHintCost.value];
    return this.rewards.reduce((sum, reward) => sum + reward.rewardQuantity * (prices[reward.rewardType] ?? 0), 0);
  }

  /** Puts them into the order in which they are shown. */
  sort(): void {
    const place = ({ rewardType }: Reward) => rewardsOrder[rewardType] ?? rewardType;
    this.rewards.sort((a, b) => place(a) - place(b));
  }
}
