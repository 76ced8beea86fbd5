import { batch, signal } from '@preact/signals';
import * as navigation from '../../../platform/navigation/index.ts';
import { Owner } from '../../../platform/Owner.ts';
import * as CustomRouteObserver from '../../game/CustomRouteObserver.ts';
import * as TrackUtil from '../../game/TrackUtil/index.ts';
import * as CustomToasterController from '../../widgets/CustomToasterController.ts';
import * as SpamTapHandler from '../../widgets/SpamTapHandler.ts';
import * as WatchToEarnPopup from '../adverts/WatchToEarnPopup.ts';
import * as DailyChallengeController from '../dailyChallenge/DailyChallengeController/index.ts';
import * as RiverRace from '../riverRace/RiverRace.ts';
import * as ScreenTransition from '../ScreenTransition.ts';
import { showPrivacyPopup } from '../settings/privacyPopups.ts';
import * as SettingsPopup from '../settings/SettingsPopup.ts';
import { collectionScreenState } from './CollectionScreen.ts';
import * as FramesLogic from './FramesLogic/index.ts';
import * as StampCollectionController from './StampCollectionController/index.ts';

type Tab = 'stamps' | 'frames' | 'quotes';

/** One opening of the album. */
export class CollectionScreenState extends Owner {
  /** Those that there are for this player, from left to right. */
  readonly tabs = signal<readonly Tab[]>([]);
  readonly tab = signal<Tab>('stamps');
  /** Counts what has changed in the records that the album shows. */
  readonly changes = signal(0);
  private isGoingBack = false;

  constructor() {
    super();
    this.register(collectionScreenState);
    this.own(navigation.onBack(() => this.goBack()));
    this.arrive();
  }

  /** The player comes, also from the store above it. */
  arrive(): void {
    this.isGoingBack = false;
    const hasStamps = StampCollectionController.isValidExperiment();
    const { shouldShowQuotesTabOnCollectionOpen: toQuotes } = DailyChallengeController;
    const { shouldForceShowFramesCollectionTab: toFrames } = RiverRace;
    batch(() => {
      this.tabs.value = [
        ...(hasStamps ? (['stamps'] as const) : []),
        // There are none before the servers have said what season it is.
        ...(RiverRace.isValidRiverRaceV2Exp() && FramesLogic.seasonShownId() ? (['frames'] as const) : []),
        'quotes',
      ];
      this.show(toFrames.peek() ? 'frames' : hasStamps && !toQuotes.peek() ? 'stamps' : 'quotes');
      toQuotes.value = false;
      toFrames.value = false;
    });
    this.after(200, () => this.greet());
  }

  show(tab: Tab): void {
    // What was said of another tab doesn't belong to this one.
    CustomToasterController.handleRouteChange();
    this.tab.value = tab;
    const from = TrackUtil.getScreenNameForTracking(CustomRouteObserver.lastScreenName.peek());
    TrackUtil.sendDialogTracking(tab, 'view', detailOf(tab), from);
  }

  /** The most urgent news comes by itself. */
  private greet(): void {
    if (!isCurrent() || showPrivacyPopup()) return;
    WatchToEarnPopup.checkAndShow();
  }

  refresh(): void {
    this.changes.value++;
  }

  goBack(): void {
    if (this.isGoingBack || SpamTapHandler.disableTouches) return;
    this.isGoingBack = true;
    TrackUtil.sendProgressTracking('dialog', this.tab.peek(), 'back');
    this.after(165, () => {
      // A quick finger may have opened something else since.
      if (isCurrent() && !navigation.pop()) navigation.replaceAll(ScreenTransition.llpScreenRoute());
    });
  }

  /** To the puzzle. */
  goOn(): void {
    TrackUtil.sendDialogTracking(this.tab.peek(), 'back_to_lvl');
    DailyChallengeController.goBackToLevel();
  }

  openSettings(): void {
    SettingsPopup.show();
    TrackUtil.sendProgressTracking('dialog', this.tab.peek(), 'settings');
    TrackUtil.sendProgressTracking('dialog', 'settings', 'view');
  }

  openStore(): void {
    const tab = this.tab.peek();
    const isDaily = tab === 'quotes';
    (isDaily ? TrackUtil.sendDCDialogTracking : TrackUtil.sendDialogTracking)(tab, 'store');
    navigation.push(ScreenTransition.storeScreenRoute(tab, isDaily));
  }
}

function isCurrent(): boolean {
  return CustomRouteObserver.screenName.peek() === '/CollectionScreen';
}

/** What the rows tell of a tab that is opened: the line above the stamps, or the season and its best frame. */
function detailOf(tab: Tab): string {
  if (tab === 'stamps') return `${StampCollectionController.state.copyIndexToBeUsedInStampCollection + 1}`;
  return tab === 'frames' ? `${FramesLogic.seasonShownId()}_${FramesLogic.getCurrentFrameId()}` : '';
}
