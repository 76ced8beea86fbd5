import * as GameEconomy from '../../../core/GameEconomy/index.ts';
import * as GameController from '../../../game/GameController/index.ts';
import * as TrackUtil from '../../../game/TrackUtil/index.ts';
import * as BasePopup from '../../../widgets/popups/BasePopup.ts';

interface Options {
  /** The meter has just become full. */
  isAutoOpened: boolean;
  /** The coins of the full meter have arrived. */
  onClaimed(): void;
}

export function show({ isAutoOpened, onClaimed }: Options): void {
  const way = isAutoOpened ? 'Y' : 'N';
  const track = (action: string) =>
    TrackUtil.sendDialogTracking('bonus_word', action, TrackUtil.getBwProgressTracking(), way);
  let isClaimed = false;
  track('view');
  const popup = BasePopup.show({
    name: 'BONUS_WORD_POPUP',
    view: 'BonusWordPopup',
    props: {
      isAutoOpened,
      claim() {
        if (isClaimed) return;
        isClaimed = true;
        GameEconomy.addCash(GameController.getBwGrant(), 'bonus_words');
        TrackUtil.sendDialogTracking('bonus_word', 'claim', String(GameController.getBwCurrentThreshold()), way);
        GameController.carryForwardCurrentProgress();
      },
    },
    popupCloseCallback() {
      GameController.setLastGameActionTime();
      track('close');
    },
  });
  // Also when another screen has taken it away.
  popup.own(() => {
    GameController.checkAndSetShouldShowBonusWordDotNotif();
    if (isClaimed) onClaimed();
  });
}

const LONGEST_ROW = 20;
/** Between two words of a row, in letters. */
const GAP = 2;

/** Shares the words out to rows, in the order in which they were found. */
export function getBonusWordsMatrix(words: readonly string[]): string[][] {
  const rows: string[][] = [];
  let width = Number.POSITIVE_INFINITY;
  for (const word of words) {
    if (width + word.length + GAP > LONGEST_ROW) {
      rows.push([]);
      width = 0;
    }
    width += word.length + (width > 0 ? GAP : 0);
    rows.at(-1)?.push(word.toUpperCase());
  }
  return rows;
}
