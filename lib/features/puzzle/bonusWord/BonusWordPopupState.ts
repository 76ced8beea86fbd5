import { signal } from '@preact/signals';
import { ScrollController } from '../../../../platform/lists/ScrollController.ts';
import { linear } from '../../../../platform/motion/curves.ts';
import { moves } from '../../../../platform/motion/moves.ts';
import { Path } from '../../../../platform/motion/Path.ts';
import { passing } from '../../../../platform/motion/passing.ts';
import { mix } from '../../../../platform/motion/tweens.ts';
import { ViewKey } from '../../../../platform/ViewKey.ts';
import * as GameEconomy from '../../../core/GameEconomy/index.ts';
import * as Util from '../../../core/Util/index.ts';
import * as GameController from '../../../game/GameController/index.ts';
import * as GameUIController from '../../../game/GameUIController.ts';
import * as SoundController from '../../../game/SoundController.ts';
import { coinFlight } from '../../../widgets/coinFlight.ts';
import type { Popup } from '../../../widgets/popups/BasePopup.ts';
import * as DailyChallengeController from '../../dailyChallenge/DailyChallengeController/index.ts';

export interface Props {
  popup: Popup;
  isAutoOpened: boolean;
  /** Pays the reward. */
  claim: () => void;
}

// While the popup opens by itself.
const coinsPulse = passing({ 80: 1, 240: 1.3, 486: 1 });
/** Grows past its size and settles. */
const buttonSize = passing({ 166: 0, 406: 1.2, 666: 1 });

// While the coins fly.
const buttonFade = passing({ 0: 1, 415: 0 });
const arrival = passing({ 430: 0, 830: 1 }, linear);

/** The popup shows the meter as it was opened with, also when the reward is paid and the next level has begun. */
export class BonusWords {
  readonly isFull = GameController.isBwLevelComplete();
  readonly reward = GameController.getBwGrant();
  readonly rows = getBonusWordsMatrix(playedPuzzle().bonusWordsFoundLevel);
  readonly scroll = new ScrollController();
  readonly coinsKey = new ViewKey('guiPopupCoin');
  /** While the coins fly and after it. */
  readonly claimed = signal<{ coins: () => number; path: Path } | undefined>();

  private readonly filled = passing({
    0: GameController.getBwProgressRatio(GameController.bwPreviousProgress.peek()),
    166: Math.min(1, GameController.getBwProgressRatio(GameController.bwCurrentProgress.peek())),
  });
  private readonly opening;
  private readonly flight;

  constructor(private readonly props: Props) {
    const { popup, isAutoOpened } = props;
    this.opening = popup.controller(666, { value: isAutoOpened ? 0 : 1 });
    this.flight = popup.controller(830);
    if (!isAutoOpened) return;
    SoundController.playSound('progress_bar.mp3');
    popup.after(500, () => this.opening.forward());
  }

  async claim(): Promise<void> {
    if (this.claimed.peek()) return;
    const { popup, claim } = this.props;
    popup.isBusy = true;
    const before = GameEconomy.cash.peek();
    claim();
    if (GameEconomy.cash.peek() === before) {
      popup.isBusy = false;
      popup.close();
      return;
    }
    // The store block counts as soon as the first coin has landed.
    const balance = passing({ 581: before, 664: GameEconomy.cash.peek() }, linear);
    this.claimed.value = { coins: () => balance(this.flight.ms), path: this.pathToStore() };
    popup.after(581, () => SoundController.playSound('coin_grant.mp3'));
    await this.flight.forward();
    popup.isBusy = false;
    popup.after(300, () => popup.close());
  }

  /** First aside, then up. */
  private pathToStore(): Path {
    const from = Util.getMidPositions(this.coinsKey);
    const to = Util.getMidPositions(GameUIController.storeCoinIcon);
    return new Path([from, { x: to.x, y: mix(to.y, from.y, 0.9) }, to]);
  }

  /** Even a meter that has just begun shows a whole round end. */
  readonly share = () => {
    const filled = this.filled(this.opening.ms);
    return filled > 0 ? (40 + 860 * filled) / 900 : 0;
  };

  readonly coins = moves({ scale: () => coinsPulse(this.opening.ms) });

  readonly button = moves({
    scale: () => buttonSize(this.opening.ms),
    opacity: () => buttonFade(this.flight.ms),
  });

  private readonly coinAt = coinFlight(1.2);
  readonly coin = (index: number) => this.coinAt(this.flight.ms, index);

  readonly arrival = () => arrival(this.flight.ms);
}

function playedPuzzle(): { readonly bonusWordsFoundLevel: readonly string[] } {
  return GameUIController.isDailyChallengeScreen() ? DailyChallengeController.dcPuzzleData : GameController.puzzleData;
}

const LONGEST_ROW = 20;
/** Between two words of a row, in letters. */
const GAP = 2;

/** Shares the words out to rows, in the order in which they were found. */
export function getBonusWordsMatrix(words: readonly string[]): string[][] {
  const rows: string[][] = [];
  let width = Number.POSITIVE_INFINITY;
  for (const word of words) {
    if (width + word.length + GAP > LONGEST_ROW) {
      rows.push([]);
      width = 0;
    }
    width += word.length + (width > 0 ? GAP : 0);
    rows.at(-1)?.push(word.toUpperCase());
  }
  return rows;
}
