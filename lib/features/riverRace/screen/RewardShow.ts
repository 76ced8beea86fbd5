import { signal } from '@preact/signals';
import { easeInOut, easeOutBack } from '../../../../platform/motion/curves.ts';
import { passing } from '../../../../platform/motion/passing.ts';
import { Owner } from '../../../../platform/Owner.ts';
import { ViewKey } from '../../../../platform/ViewKey.ts';
import { Player } from '../../../../platform/vector/Player.ts';
import * as GameEconomy from '../../../core/GameEconomy/index.ts';
import * as CoinGrantAnimation from '../../store/CoinGrantAnimation.ts';
import * as RiverRaceChangeNotifiers from '../RiverRaceChangeNotifiers.ts';
import * as race from '../race/index.ts';

/** How long the coins take from the chest into the store block. */
const FLIGHT = 1295;

/** Above the race: a chest with coins, or a medal where the race pays none. What it shows has been granted before. */
export class RewardShow extends Owner {
  readonly isOpen = signal(false);
  /** The button that ends it hasn't been touched yet. */
  private isClaimTapPending = false;
  readonly entry = this.controller(1660);
  readonly exit = this.controller(160);
  private readonly flight = this.controller(FLIGHT);
  readonly chest = new Player();
  readonly glitter = new Player();
  readonly coin = new ViewKey();

  constructor(private readonly onEnd: () => void) {
    super();
  }

  /** Nobody leaves meanwhile. */
  get holdsPlayer(): boolean {
    return this.entry.isAnimating || this.flight.isAnimating || this.isClaimTapPending;
  }

  async playRewardGrantAnimation(): Promise<void> {
    const hasChest = !race.isIneligibleForRiverRaceTreasureChest();
    const rank = race.riverRaceEventObj.leaderboardData.userRank;
    const endsByItself = hasChest && !race.isValidRiverRaceV2Exp();
    this.isClaimTapPending = !endsByItself;
    this.isOpen.value = true;
    this.after(1430, () => this.glitter.play('Star_Shine'));
    if (hasChest) this.after(160, () => this.chest.play(`Treasure_Chest_0${rank === 1 || rank === 2 ? rank : 3}`));
    track('view', '');
    await this.entry.forward(0);
    RiverRaceChangeNotifiers.refreshTreasureChestUI();
    RiverRaceChangeNotifiers.showRewardText.value = true;
    if (endsByItself) this.after(1250, () => this.playCoinTrailAnimation());
  }

  /** The player has seen enough. */
  claim(): void {
    if (!this.isClaimTapPending) return;
    this.isClaimTapPending = false;
    track('click', '');
    if (race.isIneligibleForRiverRaceTreasureChest()) this.leave();
    else this.playCoinTrailAnimation();
  }

  private async playCoinTrailAnimation(): Promise<void> {
    if (!race.areCoinsTaken) return this.leave();
    const amount = race.getEventReward();
    const coins = new Owner();
    this.own(() => coins.dispose());
    CoinGrantAnimation.playFromPopup(coins, this.coin, amount, { balance: GameEconomy.cash.peek() - amount });
    await this.flight.forward(0);
    await this.leave();
    coins.dispose();
  }

  private async leave(): Promise<void> {
    await this.exit.forward(0);
    this.isOpen.value = false;
    this.onEnd();
  }

  // How its parts come and go.

  readonly opacity = () => 1 - easeInOut(this.exit.value);
  readonly dusk = this.part({ 0: 0, 160: 1 });
  readonly heading = this.part({ 160: 0, 580: 1 }, easeOutBack);
  readonly line = this.part({ 325: 0, 485: 1 });
  readonly light = this.part({ 295: 0, 639: 1 });
  readonly medal = this.part({ 400: 0, 820: 1 }, easeOutBack);
  readonly coins = this.part({ 1410: 0, 1660: 1 });
  readonly chestButton = this.part({ 1240: 0, 1660: 1 }, easeOutBack);
  readonly medalButton = this.part({ 750: 0, 1170: 1 }, easeOutBack);
  /** They have left the chest. */
  readonly coinsLeft = () => 1 - left(this.flight.ms);

  private part(...movement: Parameters<typeof passing>): () => number {
    const value = passing(...movement);
    return () => value(this.entry.ms);
  }
}

const left = passing({ 500: 0, 660: 1 });

function track(action: string, more: string): void {
  race.trackingCallback('reward_animation', action, `${race.getEventReward()}`, more);
}
