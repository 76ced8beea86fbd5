import * as Util from '../../../core/Util/index.ts';
import * as QVThemes from '../../../game/QVThemes.ts';
import type { Collecting } from './Collecting.ts';
import { collectionButtonKey } from './DailyChallengeLandingScreen.ts';
import css from './FlyingQuote.module.css';
import { QuoteSheet } from './QuoteSheet.tsx';

/** The copy of the quote on its way into the collection. */
export function FlyingQuote({ collecting }: { collecting: Collecting }) {
  const sheet = Util.getPositions(collecting.sheet);
  const icon = Util.getPositions(collectionButtonKey);
  const { width } = Util.getSizes(collectionButtonKey);
  return (
    <div class={css.layer}>
      <img
        class={css.icon}
        style={{ left: `${icon.x}px`, top: `${icon.y}px`, width: `${width}px` }}
        src={QVThemes.url('icon_collection.png')}
        alt=""
        ref={collecting.icon}
      />
      <div class={css.copy} style={{ left: `${sheet.x}px`, top: `${sheet.y}px` }} ref={collecting.copy}>
        <QuoteSheet />
      </div>
    </div>
  );
}
