import { computed } from '@preact/signals';
import { afterFrame } from '../../../../platform/clock.ts';
import * as navigation from '../../../../platform/navigation/index.ts';
import { Owner } from '../../../../platform/Owner.ts';
import * as CustomRouteObserver from '../../../game/CustomRouteObserver.ts';
import * as EconomySpecific from '../../../game/EconomySpecific.ts';
import * as GameController from '../../../game/GameController/index.ts';
import * as SoundController from '../../../game/SoundController.ts';
import * as BasePopup from '../../../widgets/popups/BasePopup.ts';
import * as GameAds from '../../adverts/GameAds/index.ts';
import * as WatchToEarnPopup from '../../adverts/WatchToEarnPopup.ts';
import { whenFree } from '../../attention.ts';
import { Board } from '../../puzzle/board/Board.ts';
import * as HintLogic from '../../puzzle/HintLogic/index.ts';
import * as PuzzleGratificationLogic from '../../puzzle/PuzzleGratificationLogic.ts';
import { Passage } from '../../puzzle/screen/Passage.ts';
import { showQuestToast } from '../../puzzle/screen/questToast.ts';
import { showPrivacyPopup } from '../../settings/privacyPopups.ts';
import * as ButtonNudgeLogic from '../../tutorials/ButtonNudgeLogic.ts';
import * as FtueController from '../../tutorials/FtueController.ts';
import * as DailyChallengeController from '../DailyChallengeController/index.ts';
import { Completion, openLandingPage } from './Completion.ts';
import { DailyPuzzle } from './DailyPuzzle.ts';

const ROUTE = '/DailyChallengeScreen';

/** One visit to the day's puzzle. */
export class DailyChallengeScreenState extends Owner {
  readonly passage = new Passage(this, ROUTE);
  readonly completion = new Completion(this);
  readonly board: Board;
  readonly isTouchable = computed(() => this.passage.isTouchable(this.board));

  constructor() {
    super();
    this.register(DailyChallengeController.dailyChallengeScreenState);
    PuzzleGratificationLogic.restartTimer({ isDaily: true });
    GameController.checkAndSetShouldShowBonusWordDotNotif();
    GameAds.isEligibleToSeeW2eIcon.value = GameAds.getIsW2eUnlocked();
    this.board = new Board(new DailyPuzzle(this));
    this.own(() => this.board.dispose());
    ButtonNudgeLogic.sendButtonNudgeTracking();
    this.own(navigation.onBack(() => this.goBack({ isTapped: false })));
    this.own(afterFrame(() => this.enter()));
  }

  private async enter(): Promise<void> {
    await this.passage.enter(() => SoundController.playSound('puzzle_screen_open.mp3'));
    this.greet();
  }

  /** The most urgent news comes by itself, once the puzzle can be seen. */
  greet(): void {
    whenFree(this, () => {
      const isSeen = this.passage.isLoadPuzzleAnimationDone.peek() && CustomRouteObserver.screenName.peek() === ROUTE;
      if (!isSeen || this.passage.isCompleting.peek() || BasePopup.getIsAnyPopupOpen() || showPrivacyPopup()) return;
      if (FtueController.checkAndSetFtueToBeShown()) FtueController.triggerFtue(ROUTE);
      else if (!showQuestToast()) this.help();
    });
  }

  private help(): void {
    if (!WatchToEarnPopup.checkAndShow()) this.blowSoon();
  }

  /** A booster brings the wind by itself. Without it, the wind would cost coins. */
  blowSoon(): void {
    this.after(465, () => {
      const isFree = EconomySpecific.isBoosterActive('autoWindHint') && !this.passage.isCompleting.peek();
      if (isFree && DailyChallengeController.windHintButtonEnabled()) HintLogic.windHintAction(this.board.hints);
    });
  }

  goBack({ isTapped }: { isTapped: boolean }): void {
    if (this.passage.canGoBack()) this.passage.goBack({ isTapped }, openLandingPage);
  }
}
