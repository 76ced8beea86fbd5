import { signal } from '@preact/signals';
import { useState } from 'preact/hooks';
import { ScrollController } from '../../../../platform/lists/ScrollController.ts';
import { ScrollThumb } from '../../../../platform/lists/ScrollThumb.tsx';
import { linear } from '../../../../platform/motion/curves.ts';
import { moves } from '../../../../platform/motion/moves.ts';
import { passing } from '../../../../platform/motion/passing.ts';
import { mix, Path } from '../../../../platform/motion/tweens.ts';
import { ViewKey } from '../../../../platform/ViewKey.ts';
import * as GameEconomy from '../../../core/GameEconomy/index.ts';
import * as Positioning from '../../../core/Positioning.ts';
import * as Util from '../../../core/Util/index.ts';
import * as GameController from '../../../game/GameController/index.ts';
import * as GameUIController from '../../../game/GameUIController.ts';
import * as QVThemes from '../../../game/QVThemes.ts';
import * as SoundController from '../../../game/SoundController.ts';
import { CustomButton } from '../../../widgets/CustomButton.tsx';
import { CustomProgressBar } from '../../../widgets/CustomProgressBar.tsx';
import { FlyingCoins } from '../../../widgets/FlyingCoins.tsx';
import type { Popup } from '../../../widgets/popups/BasePopup.ts';
import { PopupHeader } from '../../../widgets/popups/PopupComponents.tsx';
import { PopupFrame } from '../../../widgets/popups/PopupFrame.tsx';
import { StoreScreenIcon } from '../../store/StoreIconBlock.tsx';
import css from './BonusWordPopup.module.css';
import { getBonusWordsMatrix } from './BonusWordPopup.ts';

interface Props {
  popup: Popup;
  isAutoOpened: boolean;
  /** Pays the reward. */
  claim: () => void;
}

// While the popup opens by itself.
const coinsPulse = passing({ 80: 1, 240: 1.3, 486: 1 });
/** Grows past its size and settles. */
const buttonSize = passing({ 166: 0, 406: 1.2, 666: 1 });

// While the coins fly; each of them a little later than the one before.
const buttonFade = passing({ 0: 1, 415: 0 });
const coinWay = passing({ 0: 0, 581: 1 });
const coinSize = passing({ 0: 1, 415: 1.2, 581: 0.5 }, linear);
const coinFade = passing({ 0: 0, 83: 1, 523: 1, 581: 0 });
const arrival = passing({ 430: 0, 830: 1 }, linear);

/** The popup shows the meter as it was opened with, also when the reward is paid and the next level has begun. */
class BonusWords {
  readonly isFull = GameController.isBwLevelComplete();
  readonly reward = GameController.getBwGrant();
  readonly rows = getBonusWordsMatrix(GameUIController.getBonusWordsFoundLevel());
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

  readonly coins = moves({ transform: () => `scale(${coinsPulse(this.opening.ms)})` });

  readonly button = moves({
    transform: () => `scale(${buttonSize(this.opening.ms)})`,
    opacity: () => buttonFade(this.flight.ms),
  });

  readonly coin = (index: number) => {
    const ms = this.flight.ms - 66 * index;
    return { way: coinWay(ms), scale: coinSize(ms), opacity: coinFade(ms) };
  };

  readonly arrival = () => arrival(this.flight.ms);
}

/** The bonus words of this puzzle, and the coins for a full meter. */
export function BonusWordPopup(props: Props) {
  const [words] = useState(() => new BonusWords(props));
  const claimed = words.claimed.value;
  const store = claimed && <StoreScreenIcon coins={claimed.coins} arrival={words.arrival} />;
  return (
    <>
      <PopupFrame popup={props.popup} height={1650} outside={store}>
        <PopupHeader>Bonus Words</PopupHeader>
        <div class={css.content}>
          <p>Bonus Words found in this level:</p>
          <WordList {...words} />
          <hr />
          <p>Fill the progress bar to get the reward!</p>
          <div class={css.meter}>
            <CustomProgressBar share={words.share} class={css.track} />
            <div class={css.coins} ref={words.coins}>
              <img src={QVThemes.url('bonus_coins.png')} alt="" ref={words.coinsKey.ref} />
              <b>{words.reward}</b>
            </div>
          </div>
          {words.isFull && (
            <div ref={words.button}>
              <CustomButton name="claimButton" btnColor="green" class={css.claim} onTap={() => words.claim()}>
                Claim
              </CustomButton>
            </div>
          )}
        </div>
      </PopupFrame>
      {claimed && <FlyingCoins path={claimed.path} size={Positioning.getValueInPixel(120)} coin={words.coin} />}
    </>
  );
}

function WordList({ rows, scroll }: Pick<BonusWords, 'rows' | 'scroll'>) {
  return (
    <div class={css.words}>
      <div class={css.list} ref={scroll.ref}>
        {rows.map((row) => (
          <div class={css.row} key={row[0]}>
            {row.map((word) => (
              <span key={word}>{word}</span>
            ))}
          </div>
        ))}
        {rows.length === 0 && <p class={css.none}>You have not found any Bonus Words in this level.</p>}
      </div>
      <ScrollThumb scroll={scroll} isAlwaysShown class={css.thumb} />
    </div>
  );
}
