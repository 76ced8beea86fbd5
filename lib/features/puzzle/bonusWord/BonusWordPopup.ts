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
        // Another device may have claimed it since.
        if (isClaimed || !GameController.isBwLevelComplete()) return;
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
