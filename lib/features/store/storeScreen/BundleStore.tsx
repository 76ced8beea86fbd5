import { useState } from 'preact/hooks';
import { useOwned } from '../../../../platform/Owner.ts';
import { CustomButton } from '../../../widgets/CustomButton.tsx';
import look from '../../../widgets/look.module.css';
import { BlurredCountry } from '../../journey/CountryPicture.tsx';
import css from './BundleStore.module.css';
import { BundleStoreState } from './BundleStoreState.ts';
import { CardListState } from './CardListState.ts';
import { PackCard } from './PackCard.tsx';
import { CoinCounter, StoreHeader } from './StoreHeader.tsx';
import type { Visit } from './StoreScreen.tsx';
import * as shownPacks from './shownPacks.ts';

/** Sells coins with hints, too, and the deal that runs. */
export function BundleStore({ trackGenus = '', useDCDialog = false }: Visit) {
  const state = useOwned(() => new BundleStoreState(trackGenus, useDCDialog));
  return (
    <main class={css.store}>
      <BlurredCountry sigma={3} saturation={1.2} />
      <div class={css.veil} />
      {!shownPacks.removeStoreUI.value && <Packs key={state.view.value} state={state} />}
      <StoreHeader class={css.header} onBack={state.goBack}>
        <div class={`${look.last} ${css.coins}`}>
          <CoinCounter />
        </div>
      </StoreHeader>
    </main>
  );
}

function Packs({ state }: { state: BundleStoreState }) {
  const view = state.view.peek();
  const [packs] = useState(() => shownPacks.getPacksToShow(view));
  const list = useOwned(() => new CardListState(packs.length));
  return (
    <div class={css.list} data-scrolls ref={list.fade}>
      {packs.filter(shownPacks.shouldShowPackageInStore).map((pack, i) => (
        <div key={pack.id} class={css.item} ref={list.cards[i]}>
          <PackCard pack={pack} onBuy={() => state.buy(pack)} />
        </div>
      ))}
      {view === 'mini' && packs.length > 0 && (
        <CustomButton name="moreOffers" class={css.more} onTap={state.showFullStoreView}>
          View more offers
        </CustomButton>
      )}
    </div>
  );
}
