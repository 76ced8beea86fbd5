import { Fitted } from '../../../platform/painting/effects.tsx';
import * as TrackUtil from '../../game/TrackUtil/index.ts';
import * as CustomToasterController from '../../widgets/CustomToasterController.ts';
import * as QVGestureDetector from '../../widgets/QVGestureDetector.ts';
import css from './AlbumStamp.module.css';
import type { CollectionScreenState } from './CollectionScreenState.ts';
import * as StampCollectionController from './StampCollectionController/index.ts';
import { tellWay } from './StampCollectionState.ts';
import { CollectedStampUI, WantedStamp } from './StampViews.tsx';

interface Props {
  screen: CollectionScreenState;
  countryCode: string;
}

/** A stamp in its place: stuck in once it is won, and printed there until then. A touch opens it or tells how to win it. */
export function AlbumStamp({ screen, countryCode }: Props) {
  screen.changes.value;
  const { set, country } = StampCollectionController.getStampData(countryCode);
  const isWon = StampCollectionController.isStampCollected(countryCode);
  const isCurrent = StampCollectionController.isStampActive(countryCode);
  const genus = `${countryCode}_${set}`;
  const wonSpecies = StampCollectionController.isActiveSet(set) ? 'complete_active' : 'complete_completed';
  const touch = () => {
    const species = isWon ? wonSpecies : isCurrent ? 'current_active' : 'incomplete_active';
    TrackUtil.sendDialogTracking('stamp_tap', genus, species);
    if (isWon) StampCollectionController.openStampOverlay(countryCode);
    else
      CustomToasterController.showToaster(
        isCurrent ? tellWay('this stamp') : 'Search for this stamp in the next countries!',
      );
  };
  const stamp = {
    countryCode,
    trackingParams: { trackGenus: genus, trackSpecies: isWon ? wonSpecies : 'current_active' },
  };
  return (
    <button
      type="button"
      class={isWon ? css.won : ''}
      data-key={`stamp_${countryCode}`}
      ref={QVGestureDetector.soundingPress(touch)}
    >
      {isWon ? (
        <CollectedStampUI {...stamp} />
      ) : (
        <WantedStamp {...stamp} hasShadow={isCurrent} class={isCurrent ? css.current : css.locked}>
          <Fitted class={css.country}>{country}</Fitted>
        </WantedStamp>
      )}
    </button>
  );
}
