import { useState } from 'preact/hooks';
import { ScrollThumb } from '../../../../platform/lists/ScrollThumb.tsx';
import * as Positioning from '../../../core/Positioning.ts';
import * as QVThemes from '../../../game/QVThemes.ts';
import { CustomButton } from '../../../widgets/CustomButton.tsx';
import { CustomProgressBar } from '../../../widgets/CustomProgressBar.tsx';
import { FlyingCoins } from '../../../widgets/FlyingCoins.tsx';
import { PopupHeader } from '../../../widgets/popups/PopupComponents.tsx';
import { PopupFrame } from '../../../widgets/popups/PopupFrame.tsx';
import { StoreScreenIcon } from '../../store/StoreIconBlock.tsx';
import css from './BonusWordPopup.module.css';
import { BonusWords, type Props } from './BonusWordPopupState.ts';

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
