import { ScrollController } from '../../../platform/lists/ScrollController.ts';
import { Owner } from '../../../platform/Owner.ts';
import * as TrackUtil from '../../game/TrackUtil/index.ts';
import * as DailyChallengeContent from '../dailyChallenge/DailyChallengeContent.ts';
import * as DailyChallengeController from '../dailyChallenge/DailyChallengeController/index.ts';

/** How long the first notes take to come, in ms. */
const ENTRY = 700;

/** One look at the quotes. */
export class QuotesCollectionState extends Owner {
  readonly scroll = new ScrollController();
  isEntering = true;

  constructor() {
    super();
    this.own(() => this.scroll.dispose());
    this.scroll.onMoved((towards) =>
      TrackUtil.sendProgressTracking('dialog', 'quotes', `scroll_${towards === 'begin' ? 'up' : 'down'}`),
    );
    this.after(ENTRY, () => {
      this.isEntering = false;
    });
  }
}

export type Quote = ReturnType<typeof getQuotes>[number];

/** All that the player has collected, the newest first. */
export function getQuotes() {
  return [...DailyChallengeController.dcPuzzleData.quotesCollected].reverse().flatMap(([id, date]) => {
    const quote = DailyChallengeContent.quotesData[id - 1];
    return quote ? [{ ...quote, id, day: DailyChallengeController.getFormattedDateForCollectionScreen(date) }] : [];
  });
}
