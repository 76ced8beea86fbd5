import type { ComponentChildren } from 'preact';
import { useMemo } from 'preact/hooks';
import { useOwned } from '../../../platform/Owner.ts';
import { TintedImage } from '../../../platform/painting/effects.tsx';
import * as GameController from '../../game/GameController/index.ts';
import * as QVThemes from '../../game/QVThemes.ts';
import * as TrackUtil from '../../game/TrackUtil/index.ts';
import { FooterArea } from '../../widgets/FooterArea.tsx';
import * as QVGestureDetector from '../../widgets/QVGestureDetector.ts';
import { ScrollingList } from '../../widgets/ScrollingList.tsx';
import * as DailyChallengeController from '../dailyChallenge/DailyChallengeController/index.ts';
import '../dailyChallenge/quoteFont.css';
import { TimeLeft } from '../dailyChallenge/TimeLeft.tsx';
import { AlbumPage } from './AlbumPage.tsx';
import type { CollectionScreenState } from './CollectionScreenState.ts';
import css from './QuotesCollection.module.css';
import { getQuotes, type Quote, QuotesCollectionState } from './QuotesCollectionState.ts';

/** The quotes of all days that the player has solved. */
export function QuotesCollection({ screen }: { screen: CollectionScreenState }) {
  const isPlayable = DailyChallengeController.getIsDailyChallengeAvailable();
  const text = isPlayable ? "Solve Today's Quote" : `Back to Level ${GameController.getCurrentPuzzleLevel()}`;
  return (
    <>
      <AlbumPage line="Collect new quotes from the Daily Challenge!">
        <Notes changes={screen.changes.value} />
      </AlbumPage>
      <FooterArea
        ctaText={DailyChallengeController.shouldShowCTAOnQuoteCollection() ? text : ''}
        ctaTapFunction={DailyChallengeController.quoteCollectionCTATapFunction}
        isActiveCTA={isPlayable}
        textAboveCTAWidget={DailyChallengeController.shouldShowTextAboveCTA() && <TimeLeft />}
      />
    </>
  );
}

/** Whoever is reading stays at their place when the records change. */
function Notes({ changes }: { changes: number }) {
  const tab = useOwned(() => new QuotesCollectionState());
  const { count, row } = useMemo(() => {
    const quotes = getQuotes();
    return {
      count: quotes.length,
      row: (index: number) => <Note tab={tab} quote={quotes[index]} index={index} />,
    };
  }, [changes]);
  if (DailyChallengeController.isLockedByLevel()) {
    return (
      <Locked>
        <b>Complete Level {DailyChallengeController.getEligibilityPuzzleNumber() - 1} </b>
        to unlock Daily Challenge!
      </Locked>
    );
  }
  if (count === 0) return <Locked>Beat the Daily Challenge to unlock your first item!</Locked>;
  return <ScrollingList count={count + 1} scroll={tab.scroll} row={row} />;
}

function Locked({ children }: { children: ComponentChildren }) {
  return (
    <div class={css.locked}>
      <TintedImage url={QVThemes.url('icon_lock.png')} fill="linear-gradient(#5fc5f5, #2679e7)" class={css.lock} />
      <p>{children}</p>
    </div>
  );
}

/** A quote on a coloured paper, stuck in with tape. Behind the last one there is room for the way on. */
function Note({ tab, quote, index }: { tab: QuotesCollectionState; quote: Quote | undefined; index: number }) {
  if (!quote) return <div class={css.end} />;
  const touch = () => TrackUtil.sendDCDialogTracking('quotes', 'quote_tap', `${quote.id}`);
  return (
    <div class={css.row}>
      <figure
        class={`${css.note} ${index % 2 ? css.orange : ''} ${tab.isEntering ? css.entering : ''}`}
        style={{ '--index': index }}
        data-key="quote"
        ref={QVGestureDetector.press(touch)}
      >
        <img class={css.tape} src={QVThemes.url('quote_tape.png')} alt="" />
        <img class={css.tape} src={QVThemes.url('quote_tape.png')} alt="" />
        <img class={css.picture} src={QVThemes.url('quote_note.png')} alt="" />
        <time class={css.day}>{quote.day}</time>
        <blockquote class={css.text}>"{quote.text}"</blockquote>
        <figcaption class={css.author}>{quote.author}</figcaption>
      </figure>
    </div>
  );
}
