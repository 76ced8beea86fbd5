import { type ReadonlySignal, signal, useComputed } from '@preact/signals';
import { useLayoutEffect, useState } from 'preact/hooks';
import { moves } from '../../../platform/motion/moves.ts';
import { passing } from '../../../platform/motion/passing.ts';
import type { Ref } from '../../../platform/refs.ts';
import * as GameEconomy from '../../core/GameEconomy/index.ts';
import * as Util from '../../core/Util/index.ts';
import * as GameUIController from '../../game/GameUIController.ts';
import * as QVThemes from '../../game/QVThemes.ts';
import { AnimatedButton } from '../../widgets/AnimatedButton.tsx';
import { type Button, RoundIcon } from '../../widgets/TopBarWidgets.tsx';
import * as DealsLogic from './DealsLogic/index.ts';
import css from './StoreIconBlock.module.css';

/** Copies of the store block that stand in its place. */
const copies = signal(0);

/** The player's coins, and the way to the store. It may count them as they go. */
export function StoreIconBlock({ coins = GameEconomy.cash, ...button }: Button & { coins?: ReadonlySignal<number> }) {
  return (
    <div class={css.block} style={{ opacity: copies.value > 0 ? 0 : 1 }} ref={GameUIController.storeIconKey.ref}>
      {/* An advert's cross was here. */}
      <AnimatedButton name="storeButton" {...button} class={css.block}>
        <StoreFace coins={coins} coinRef={GameUIController.storeCoinIcon.ref} />
        {DealsLogic.activeDealType.value && <img class={css.sale} src={QVThemes.url('sale_tag.png')} alt="" />}
      </AnimatedButton>
    </div>
  );
}

/** How large it is after so many percent of the coins' arrival. */
const beats = passing({ 0: 1, 25: 1.2, 50: 1, 75: 1.2, 100: 1 });

interface Copy {
  /** How many it shows. */
  coins: () => number;
  /** How far the coins' arrival has come, from 0 to 1: it swells twice meanwhile. */
  arrival: () => number;
}

/** Takes the store block's place, above whatever darkens the screen, while coins fly into it. */
export function StoreScreenIcon({ coins, arrival }: Copy) {
  const [{ x, y }] = useState(() => Util.getPositions(GameUIController.storeIconKey));
  useLayoutEffect(() => {
    copies.value++;
    return () => {
      copies.value--;
    };
  }, []);
  return (
    <div
      class={`${css.block} ${css.copy}`}
      data-key="storeIconCopy"
      style={{ left: `${x}px`, top: `${y}px` }}
      ref={moves({ scale: () => beats(100 * arrival()) })}
    >
      <StoreFace coins={useComputed(() => Math.floor(coins()))} />
    </div>
  );
}

function StoreFace({ coins, coinRef }: { coins: ReadonlySignal<number>; coinRef?: Ref }) {
  return (
    <>
      <span class={css.purse}>
        {coins}
        <img class={css.coin} src={QVThemes.url('coin_01.png')} alt="" ref={coinRef} />
      </span>
      <RoundIcon icon="icon_store.png" iconSize={80} label="Store" class={css.store} />
    </>
  );
}
