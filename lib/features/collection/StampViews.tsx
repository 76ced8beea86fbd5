import type { ComponentChildren } from 'preact';
import { TintedImage } from '../../../platform/painting/effects.tsx';
import * as QVThemes from '../../game/QVThemes.ts';
import * as TrackUtil from '../../game/TrackUtil/index.ts';
import * as CustomToasterController from '../../widgets/CustomToasterController.ts';
import * as QVGestureDetector from '../../widgets/QVGestureDetector.ts';
import * as StampCollectionController from './StampCollectionController/index.ts';
import css from './StampViews.module.css';

const formats = { H: 'horizontal', V: 'vertical', S: 'square' } as const;

/** The words for a tap on a stamp whose picture is still on its way. Without any, it isn't tracked. */
interface TrackingParams {
  trackOrder?: string;
  trackGenus?: string;
  trackSpecies?: string;
}

/** `--size` gives it a hundredth of the largest one's width, unless its class says otherwise. */
interface Stamp {
  countryCode: string;
  trackingParams?: TrackingParams;
  class?: string;
}

/** A stamp that the player has won. */
export function CollectedStampUI({
  countryCode,
  trackingParams,
  showNewTag,
  class: name = '',
}: Stamp & { showNewTag?: boolean }) {
  const stamp = StampCollectionController.getStampData(countryCode);
  const format = formats[stamp.orientation];
  const picture = StampCollectionController.getStampPath(countryCode, 'active');
  return (
    <div class={`${css.stamp} ${css[stamp.orientation]} ${name}`}>
      <Shadow format={format} />
      <img class={css.paper} src={QVThemes.url(`stamp_frame_${format}.png`)} alt="" />
      {picture ? (
        <img class={css.picture} src={picture} alt={stamp.name} />
      ) : (
        <LoadingStampUI trackingParams={trackingParams} />
      )}
      {picture && showNewTag && <img class={css.tag} src={QVThemes.url('cross_tag.png')} alt="New" />}
    </div>
  );
}

/** A stamp that is still to be won: the landmark's silhouette, lying where the picture will be. */
export function WantedStamp({
  countryCode,
  trackingParams,
  isSmall,
  hasShadow,
  class: name = '',
  children,
}: Stamp & { isSmall?: boolean; hasShadow?: boolean; children?: ComponentChildren }) {
  const { orientation } = StampCollectionController.getStampData(countryCode);
  const format = formats[orientation];
  const paper = `stamp_frame_${format}` as const;
  const silhouette = StampCollectionController.getStampPath(countryCode, 'silhouette');
  return (
    <div class={`${css.stamp} ${css[orientation]} ${name}`}>
      {hasShadow && <Shadow format={format} />}
      <img class={css.paper} src={QVThemes.url(isSmall ? `${paper}_small.png` : `${paper}.png`)} alt="" />
      {silhouette ? (
        <>
          <span class={css.bed} />
          <TintedImage url={silhouette} fill="var(--tint)" class={`${css.picture} ${css.silhouette}`} />
          {children}
        </>
      ) : (
        <LoadingStampUI trackingParams={trackingParams} />
      )}
    </div>
  );
}

/** The one that the player plays for, as a small sign. */
export function CurrentStampUI({ countryCode, class: name }: { countryCode: string; class: string }) {
  const genus = `${countryCode}_${StampCollectionController.getStampData(countryCode).set}`;
  return (
    <WantedStamp
      countryCode={countryCode}
      trackingParams={{ trackGenus: genus, trackSpecies: 'current_active' }}
      isSmall
      class={`${css.sign} ${name}`}
    />
  );
}

function Shadow({ format }: { format: (typeof formats)[keyof typeof formats] }) {
  return <img class={css.shadow} src={QVThemes.url(`frame_shadow_${format}.png`)} alt="" />;
}

/** Takes the picture's place until that is on the device, and the taps for the stamp, to tell why. */
function LoadingStampUI({ trackingParams }: Pick<Stamp, 'trackingParams'>) {
  const explain = () => {
    if (trackingParams) {
      const { trackOrder = 'stamps', trackGenus, trackSpecies } = trackingParams;
      TrackUtil.sendDialogTracking(trackOrder, 'stamp_tap', trackGenus, trackSpecies);
      TrackUtil.sendDialogTracking(trackOrder, 'stamp_tap', trackGenus, 'loading');
    }
    CustomToasterController.showToaster('This image is downloading! Check your internet connection!');
  };
  return (
    <div class={`${css.bed} ${css.loading}`} ref={QVGestureDetector.press(explain)}>
      <img src={QVThemes.url('stamp_loading.png')} alt="" />
    </div>
  );
}
