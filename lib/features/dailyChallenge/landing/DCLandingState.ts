import { signal } from '@preact/signals';
import { afterFrame } from '../../../../platform/clock.ts';
import { easeInOut } from '../../../../platform/motion/curves.ts';
import { moves } from '../../../../platform/motion/moves.ts';
import * as navigation from '../../../../platform/navigation/index.ts';
import { Owner } from '../../../../platform/Owner.ts';
import * as CustomRouteObserver from '../../../game/CustomRouteObserver.ts';
import * as TrackUtil from '../../../game/TrackUtil/index.ts';
import * as BasePopup from '../../../widgets/popups/BasePopup.ts';
import * as SpamTapHandler from '../../../widgets/SpamTapHandler.ts';
import * as WatchToEarnPopup from '../../adverts/WatchToEarnPopup.ts';
import { countGreeting, whenFree } from '../../attention.ts';
import { PageFade } from '../../journey/PageFade.ts';
import * as ScreenTransition from '../../ScreenTransition.ts';
import { showPrivacyPopup } from '../../settings/privacyPopups.ts';
import * as SettingsPopup from '../../settings/SettingsPopup.ts';
import * as FtueController from '../../tutorials/FtueController.ts';
import * as DailyChallengeController from '../DailyChallengeController/index.ts';
import * as DCStreakLogic from '../DCStreakLogic/index.ts';
import { Collecting } from './Collecting.ts';
import { dcLandingSreenState } from './DailyChallengeLandingScreen.ts';
import { MilestoneScene } from './MilestoneScene.ts';
import { StreakScene } from './StreakScene.ts';

const ROUTE = '/DailyPuzzleLandingScreen';

/**
 * One visit to the page that leads to the day's challenge. Who comes from a solved one first sees what it has brought:
 * the quote flies into the collection, and the streak or the milestones get their new day. Until then, and while
 * something covers the page, nothing on it can be touched.
 */
export class DCLandingState extends Owner {
  /** Counts what has changed in the records that the page shows. */
  readonly changes = signal(0);
  readonly fade = new PageFade(this);
  /** The player comes from the solved puzzle, and hasn't seen all of it yet. */
  readonly isFresh = signal(DailyChallengeController.shouldShowProgressAnimation.peek());
  readonly isTouchable = signal(!this.isFresh.peek());
  readonly collecting = new Collecting(this);
  readonly hasStreak = DCStreakLogic.isValidDCStreakExperiment();
  readonly streak = new StreakScene(this, this.isFresh.peek());
  readonly milestones = new MilestoneScene(this, this.isFresh.peek() && !this.hasStreak, {
    offer: () => {
      this.isTouchable.value = true;
    },
    claim: () => {
      this.isTouchable.value = false;
    },
    end: () => {
      TrackUtil.sendDCRuntimeTracking('dc_landing_screen', 'quote_animation');
      this.collect();
    },
  });
  /** What there is to tell of the streak. */
  readonly overlay = signal<DCStreakLogic.StreakOverlay | undefined>();
  /** Until the player has read it, the page behind it is out of focus. */
  readonly isBlurred = signal(false);
  private readonly buttonEntry = this.controller(160);
  private isEntered = false;

  constructor() {
    super();
    DailyChallengeController.shouldShowProgressAnimation.value = false;
    this.register(dcLandingSreenState);
    this.own(navigation.onBack(() => this.goBack()));
    this.own(afterFrame(() => this.enter()));
  }

  private enter(): void {
    this.fade.enter();
    this.after(365, () => {
      this.isEntered = true;
      this.greet();
      // Only now: on the first visit there may be more to say.
      DailyChallengeController.setHasUserVisitedDCLanding();
    });
    if (!this.isFresh.peek()) return;
    if (this.hasStreak) this.after(1000, () => this.collect());
    else this.milestones.play();
  }

  private collect(): void {
    this.collecting.play();
    if (this.hasStreak) this.after(1040, () => this.streak.moveToNextStreakNode(() => this.tellOfStreak()));
    else {
      this.after(910, () => this.buttonEntry.forward());
      this.after(1040, () => this.settle());
    }
  }

  /** Shows what is due of the streak's news, or lets the player go on. */
  private tellOfStreak(): void {
    const news = DCStreakLogic.getDueOverlay();
    if (news) {
      DCStreakLogic.markOverlayShown(news);
      countGreeting();
      this.isTouchable.value = false;
      this.overlay.value = news;
      this.isBlurred.value = true;
    } else this.endOverlay();
  }

  endOverlay(): void {
    this.overlay.value = undefined;
    this.buttonEntry.forward();
    this.after(160, () => this.settle());
  }

  private settle(): void {
    this.isTouchable.value = true;
    if (!this.isFresh.peek()) return;
    this.isFresh.value = false;
    this.after(160, () => {
      DailyChallengeController.canShowFirstCollectionFtue.value = true;
      this.greet();
    });
  }

  /** The most urgent news comes by itself. */
  greet(): void {
    whenFree(this, () => {
      const isSeen = CustomRouteObserver.screenName.peek() === ROUTE && this.isEntered && this.isTouchable.peek();
      if (!isSeen || BasePopup.getIsAnyPopupOpen() || showPrivacyPopup()) return;
      if (DCStreakLogic.shouldShowAnyStreakOrShieldOverlay()) {
        this.isTouchable.value = false;
        this.after(500, () => this.tellOfStreak());
      } else if (FtueController.checkAndSetFtueToBeShown()) FtueController.triggerFtue(ROUTE);
      else WatchToEarnPopup.checkAndShow();
    });
  }

  refresh(): void {
    this.changes.value++;
  }

  /** The button comes last. */
  readonly button = moves({ opacity: () => (this.isFresh.value ? easeInOut(this.buttonEntry.value) : 1) });

  goBack(): void {
    if (!this.isTouchable.peek() || isForced() || SpamTapHandler.disableTouches) return;
    track('back');
    this.isTouchable.value = false;
    this.fade.leaveFor('/LandingPageRevamp');
    this.after(this.fade.duration, () => {
      if (!navigation.pop()) navigation.replaceAll(ScreenTransition.llpScreenRoute());
    });
  }

  openStore(): void {
    track('store');
    const source = this.overlay.peek() === 'restore' ? 'restore_streak' : 'dc_landing_screen';
    navigation.push(ScreenTransition.storeScreenRoute(source, true));
  }

  openSettings(): void {
    SettingsPopup.show();
    track('settings');
    TrackUtil.sendDCDialogTracking('settings', 'view');
  }
}

/** The player can't go on but by today's challenge. */
export function isForced(): boolean {
  return FtueController.showFtueOnScreen.value && FtueController.ftueToBeShown.value === 'DC_LANDING_FORCED';
}

/** What was touched on the page. */
export function track(what: string, detail?: string): void {
  TrackUtil.sendDCDialogTracking('dc_landing_screen', what, detail);
}

/** Likewise, for what the tutorial lights while the player is forced: then the row has the step's name. */
export function trackLit(what: string, detail?: string): void {
  if (isForced()) TrackUtil.sendDCDialogTracking('dc_redirect_3', what, detail);
  else track(what, detail);
}
