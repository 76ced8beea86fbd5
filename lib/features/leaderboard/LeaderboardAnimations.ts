import { signal } from '@preact/signals';
import { easeInOut, easeOutBack, linear } from '../../../platform/motion/curves.ts';
import { moves } from '../../../platform/motion/moves.ts';
import { Path } from '../../../platform/motion/Path.ts';
import { passing } from '../../../platform/motion/passing.ts';
import type { Owner } from '../../../platform/Owner.ts';
import type { ViewKey } from '../../../platform/ViewKey.ts';
import { Player } from '../../../platform/vector/Player.ts';
import * as GameEconomy from '../../core/GameEconomy/index.ts';
import * as Util from '../../core/Util/index.ts';
import * as GameUIController from '../../game/GameUIController.ts';
import * as SoundController from '../../game/SoundController.ts';
import { coinFlight } from '../../widgets/coinFlight.ts';

/* The player's card swells, and in the end there is a button to collect with. */
const cardSize = passing({ 0: 1, 250: 1.07, 500: 1 });
const collectSize = passing({ 2500: 0, 2920: 1 }, easeOutBack);

/* Coins fly into a store block that comes for them, and the way out of the screen comes back. */
const collectPresence = passing({ 0: 1, 160: 0 }, linear);
const storePresence = passing({ 0: 0, 160: 1, 820: 1, 900: 0 });
const storeArrival = passing({ 210: 0, 710: 1 }, linear);
const storeCoins = passing({ 300: -20, 750: 0 }, linear);
const backPresence = passing({ 900: 0, 1060: 1 });

/** What moves on the leaderboard. */
export class LeaderboardAnimations {
  private readonly entry;
  private readonly results;
  private readonly gratification;
  private readonly coins;
  private readonly reward;
  /** There is confetti. Most players never need a place for it. */
  readonly isCelebrating = signal(false);
  readonly cardConfetti = new Player();
  readonly confetti = [new Player(), new Player()] as const;
  /** What the coins follow, once they fly, and what the player has then. */
  readonly flight = signal<{ path: Path; size: number; cash: number } | undefined>();

  constructor(private readonly owner: Owner) {
    this.entry = owner.controller(420);
    this.results = owner.controller(160);
    this.gratification = owner.controller(2920);
    this.coins = owner.controller(830);
    this.reward = owner.controller(1060);
  }

  /** The button comes in. */
  enter(): void {
    this.entry.forward(0);
  }

  /** What had covered the ranks goes. */
  uncover(): Promise<void> {
    return this.results.forward();
  }

  get isUncovering(): boolean {
    return this.results.status === 'forward';
  }

  celebrate(): void {
    this.isCelebrating.value = true;
    this.gratification.forward(0);
    this.cardConfetti.play('card_confetti');
    this.owner.after(1000, () => {
      SoundController.playSound('set_completion.mp3');
      for (const player of this.confetti) player.play('Collection_Confetti');
    });
  }

  /** Nothing is to be celebrated again: the button to collect with is there at once. */
  skipCelebration(): void {
    this.gratification.value = 1;
  }

  /** Shows the coins that the player has just got, on their way from here. */
  async playCoinGrant(from: ViewKey): Promise<void> {
    const start = Util.getMidPositions(from);
    const end = Util.getMidPositions(GameUIController.storeCoinIcon);
    const bend = { x: (start.x + end.x) / 2 - end.x / 8, y: (start.y + end.y) / 2 + end.y / 4 };
    const size = Util.getSizes(GameUIController.storeCoinIcon).width;
    this.flight.value = { path: new Path([start, bend, end]), size, cash: GameEconomy.cash.peek() };
    this.coins.forward(0);
    SoundController.playSound('coin_grant.mp3');
    await this.owner.pause(100);
    await this.reward.forward(0);
  }

  private readonly coinAt = coinFlight(2);
  readonly coin = (index: number) => this.coinAt(this.coins.ms, index);
  readonly storeArrival = () => storeArrival(this.reward.ms);
  /** The block counts the last coins only, however many there are. */
  readonly storeCoins = () => (this.flight.value?.cash ?? 0) + storeCoins(this.reward.ms);
  readonly store = moves({ opacity: () => storePresence(this.reward.ms) });
  /** The block comes where the screen's title ends. */
  readonly title = moves({ opacity: () => 1 - storePresence(this.reward.ms) });

  readonly card = moves({ scale: () => cardSize(this.gratification.ms) });
  readonly cover = moves({ opacity: () => this.coverPresence() });

  readonly coverPresence = () => 1 - easeInOut(this.results.value);
  readonly entrySize = () => easeOutBack(this.entry.value);
  readonly collectSize = () => collectSize(this.gratification.ms);
  readonly collectPresence = () => collectPresence(this.reward.ms);
  readonly backPresence = () => backPresence(this.reward.ms);
}
