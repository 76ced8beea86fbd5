import { useState } from 'preact/hooks';
import { RemoteImage } from '../../../../platform/images.tsx';
import { useOwned } from '../../../../platform/Owner.ts';
import { Fitted } from '../../../../platform/painting/effects.tsx';
import { tap } from '../../../../platform/touch.ts';
import * as QVThemes from '../../../game/QVThemes.ts';
import { AnimatedButton } from '../../../widgets/AnimatedButton.tsx';
import look from '../../../widgets/look.module.css';
import * as StoreController from './StoreController.ts';
import css from './StoreView.module.css';
import { StoreViewState } from './StoreViewState.ts';

export function StoreView() {
  const state = useOwned(() => new StoreViewState());
  const { heading, textFont, gradientImageUrl, earnText, earnBtn, offerText, offerBtn } = StoreController.look.value;
  return (
    <main class={css.store} style={{ fontFamily: `${JSON.stringify(textFont)}, Lato` }}>
      <div class={css.header}>
        <Picture file={gradientImageUrl} />
      </div>
      <h1 class={css.title}>{heading}</h1>
      <div class={css.packs} data-scrolls>
        {StoreController.packs.value.map((pack) => (
          <PackRow key={pack} pack={pack} />
        ))}
      </div>
      <footer class={css.bottom}>
        <AnimatedButton name="watchVideo" class={css.video} onTap={StoreController.watchVideos}>
          <Picture file={offerBtn} ground={look.blue} />
          {offerText}
        </AnimatedButton>
        <AnimatedButton name="earnCoins" class={css.earn} onTap={StoreController.showOfferwall}>
          <Picture file={earnBtn} ground={look.blue} />
          {earnText}
          <Coin />
        </AnimatedButton>
      </footer>
      <header class={css.top}>
        <AnimatedButton name="closeStore" class={`${look.round} ${css.close}`} onTap={StoreController.close}>
          <img src={QVThemes.url('icon_close.png')} alt="Close" />
        </AnimatedButton>
        <div class={css.balance}>
          <Coin />
          <output>{StoreController.coinCount}</output>
        </div>
      </header>
      {state.isTutorialOpen.value && <Tutorial onEnd={state.endTutorial} />}
      <CoinFlight state={state} />
    </main>
  );
}

function PackRow({ pack }: { pack: StoreController.Pack }) {
  const { packageBtn, bestValueImageUrl, bestValueText } = StoreController.look.value;
  return (
    <AnimatedButton
      name={pack.name}
      class={css.pack}
      zoomEffectScale={1.03}
      onTap={() => StoreController.startPurchase(pack)}
    >
      <RemoteImage class={css.picture} url={pack.imageUrl} fallback={QVThemes.url('coin_01.png')} />
      <span class={css.quantity}>
        {pack.quantity}
        {pack.description && <small>{pack.description}</small>}
      </span>
      <span class={css.price} style={{ '--letters': pack.price.length }}>
        <Picture file={packageBtn} ground={look.green} />
        <Fitted class={css.amount}>{pack.price}</Fitted>
      </span>
      {pack.tag === '1' && (
        <span class={css.bestValue}>
          <Picture file={bestValueImageUrl} ground={look.redBadge} />
          {bestValueText}
        </span>
      )}
    </AnimatedButton>
  );
}

interface PictureProps {
  file: string;
  class?: string;
  /** What is seen until the picture is there, and when it can't be had. */
  ground?: string;
}

/** One of the store's own pictures, behind what it belongs to. */
function Picture({ file, class: name = css.behind, ground }: PictureProps) {
  const [isThere, setThere] = useState(false);
  return (
    <>
      {ground && !isThere && <i class={`${name} ${ground}`} />}
      {file && (
        <img
          class={`${name} ${isThere ? '' : css.missing}`}
          src={StoreController.pictureUrl(file)}
          alt=""
          onLoad={() => setThere(true)}
        />
      )}
    </>
  );
}

function Coin() {
  return <Picture file={StoreController.look.value.coinImageUrl} class={css.coin} />;
}

/** Points at the button for free coins. */
function Tutorial({ onEnd }: { onEnd: () => void }) {
  const { ftueImageUrl, ftueContent } = StoreController.look.value;
  return (
    <div class={css.tutorial} data-key="storeTutorial" ref={tap({ up: onEnd })}>
      <i class={css.spotlight} />
      <p class={css.bubble}>
        <Picture file={ftueImageUrl} ground={look.panel} />
        {ftueContent}
      </p>
    </div>
  );
}

function CoinFlight({ state }: { state: StoreViewState }) {
  return (
    <div class={css.flight}>
      <div class={css.shade} ref={state.shade} />
      <b class={css.earned} ref={state.earned}>
        +{StoreController.coinEarned}
      </b>
      {state.coins.map((coin, i) => (
        <span key={i} data-key="flyingCoin" class={css.flyingCoin} ref={coin}>
          <Coin />
        </span>
      ))}
    </div>
  );
}
