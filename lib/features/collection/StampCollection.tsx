import { useCallback } from 'preact/hooks';
import { useOwned } from '../../../platform/Owner.ts';
import * as GameController from '../../game/GameController/index.ts';
import { FooterArea } from '../../widgets/FooterArea.tsx';
import { ScrollingList } from '../../widgets/ScrollingList.tsx';
import { AlbumPage } from './AlbumPage.tsx';
import type { CollectionScreenState } from './CollectionScreenState.ts';
import { SetSection } from './SetSection.tsx';
import css from './StampCollection.module.css';
import * as StampCollectionController from './StampCollectionController/index.ts';
import { rowLength, StampCollectionState, tellWay } from './StampCollectionState.ts';

/** The stamps by their sets, the first one at the bottom. */
export function StampCollection({ screen }: { screen: CollectionScreenState }) {
  const { line, newSet, scroll } = useOwned(() => new StampCollectionState());
  const changes = screen.changes.value;
  const sets = StampCollectionController.getSetNames();
  const isMoreToCome = StampCollectionController.shouldShowStampEOCUI();
  const row = useCallback(
    (index: number) => {
      const name = StampCollectionController.getSetNames()[index];
      if (name === undefined) return <p class={css.end}>More stamps are on their way!</p>;
      return <SetSection screen={screen} name={name} isNew={name === newSet} />;
    },
    [newSet, changes],
  );
  return (
    <>
      <AlbumPage line={line}>
        <ScrollingList
          isBottomUp
          scroll={scroll}
          count={isMoreToCome ? sets.length + 1 : sets.length}
          length={rowLength}
          row={row}
        />
      </AlbumPage>
      <FooterArea
        ctaText={GameController.isContentOver() ? '' : `Back to Level ${GameController.getCurrentPuzzleLevel()}`}
        ctaTapFunction={() => screen.goOn()}
        isActiveCTA={false}
        textAboveCTAWidget={StampCollectionController.isStampAhead() && tellWay('a new stamp')}
      />
    </>
  );
}
