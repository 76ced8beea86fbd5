import type { ComponentChildren } from 'preact';
import { useOwned } from '../../../../platform/Owner.ts';
import { Blurred } from '../../../../platform/painting/effects.tsx';
import type { HintKind } from '../../../core/GameEconomy/index.ts';
import * as EconomySpecific from '../../../game/EconomySpecific.ts';
import * as GameController from '../../../game/GameController/index.ts';
import * as QVThemes from '../../../game/QVThemes.ts';
import { TextBanner } from '../../../widgets/TextBanner.tsx';
import type { Row } from '../catalogue.ts';
import { isNoAdsPackage } from '../NoAdsController.ts';
import * as Payments from '../Payments.ts';
import { Card } from './Card.tsx';
import { Counter } from './Counter.tsx';
import css from './PlainStore.module.css';
import { buy, getRowsToShow, goBack, PlainStoreState } from './PlainStoreState.ts';
import { CoinCounter, StoreHeader } from './StoreHeader.tsx';
import * as StoreScreen from './StoreScreen.ts';
import type { Visit } from './StoreScreen.tsx';

/** Sells coins, and the game without adverts. */
export function PlainStore({ trackGenus = '' }: Visit) {
  const { list } = useOwned(() => new PlainStoreState(trackGenus));
  return (
    <main class={css.store}>
      <Blurred sigma={3} class={css.background}>
        <img class={css.picture} src={QVThemes.url('store_bg.webp')} alt="" />
      </Blurred>
      <div class={css.veil} />
      <div class={css.list} data-scrolls ref={list.fade}>
        {getRowsToShow().map((row, i) => (
          <div key={row.pid} class={css.item} ref={list.cards[i]}>
            {isNoAdsPackage(row.pid) ? <NoAdsCard row={row} /> : <CoinPack row={row} size={i} />}
            {row.tag && (
              <TextBanner gradientColors={['#eb2546', '#ff8a4c']} class={css.tag}>
                {row.tag}
              </TextBanner>
            )}
          </div>
        ))}
      </div>
      <StoreHeader class={css.header} headingRef={list.fade} onBack={goBack}>
        <div class={css.counters} ref={list.fade}>
          <HintCounters />
          <CoinCounter />
        </div>
      </StoreHeader>
    </main>
  );
}

/** Keeps the places of hints that the player doesn't know yet. */
function HintCounters() {
  StoreScreen.changes.value;
  const { showWindHintButton, showBurstHintButton, showNormalHintButton } = GameController;
  return (
    <>
      <div class={css.hint}>
        {showWindHintButton() ? (
          <HintCounter kind="wind" icon="icon_hint_fan.png" />
        ) : (
          showBurstHintButton() && <HintCounter kind="burst" icon="icon_hint_burst.png" />
        )}
      </div>
      <div class={css.hint}>{showNormalHintButton() && <HintCounter kind="normal" icon="icon_hint_normal.png" />}</div>
    </>
  );
}

function HintCounter({ kind, icon }: { kind: HintKind; icon: QVThemes.PictureName }) {
  return (
    <Counter isLeft icon={icon} label="Hints" class={css.hintCounter}>
      {EconomySpecific.getSpecialHintInventory(kind)}
    </Counter>
  );
}

/** The pile grows from pack to pack. */
const pictures = [
  'coin_stack_1_2.png',
  'coin_stack.png',
  'coin_stack_5_2.png',
  'coin_bag.png',
  'coin_chest.png',
] as const;

function CoinPack({ row, size }: { row: Row; size: number }) {
  const { value, discount } = row;
  return (
    <RowCard row={row} class={css.pack}>
      <img class={css.pile} src={QVThemes.url(pictures[size] ?? 'coin_chest.png')} alt="" />
      <div class={css.value}>
        <Counter isLeft icon="coin_01.png" label="Coins" class={css.coins}>
          {value}
        </Counter>
        {discount > 0 && `${discount}% More`}
      </div>
    </RowCard>
  );
}

function NoAdsCard({ row }: { row: Row }) {
  return (
    <RowCard row={row} class={css.noAds}>
      <div class={css.promise}>Enjoy an Ad-free game!</div>
      <img class={css.noAdsIcon} src={QVThemes.url('icon_no_ads.png')} alt="" />
      <div>Remove Ads</div>
    </RowCard>
  );
}

function RowCard({ row, class: name, children }: { row: Row; class: string; children: ComponentChildren }) {
  const { pid } = row;
  const price = Payments.getPurchaseDetails(pid)?.price;
  return (
    <Card pid={pid} price={price} class={`${css.card} ${name}`} priceClass={css.price} onBuy={() => buy(row)}>
      {children}
    </Card>
  );
}
