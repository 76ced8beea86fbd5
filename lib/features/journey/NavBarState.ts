import { signal } from '@preact/signals';
import * as navigation from '../../../platform/navigation/index.ts';
import { Owner } from '../../../platform/Owner.ts';
import * as CustomRouteObserver from '../../game/CustomRouteObserver.ts';
import type { PictureName } from '../../game/QVThemes.ts';
import * as TrackUtil from '../../game/TrackUtil/index.ts';
import * as StampCollectionController from '../collection/StampCollectionController/index.ts';
import * as DailyChallengeController from '../dailyChallenge/DailyChallengeController/index.ts';
import * as ScreenTransition from '../ScreenTransition.ts';

export interface Tab {
  label: string;
  icon: PictureName;
  screen: () => navigation.Page;
  trackingName: string;
  shouldShowDotNotif: () => boolean;
  shouldShowNewTag: () => boolean;
}

export const tabs: readonly Tab[] = [
  {
    label: 'Daily Challenge',
    icon: 'icon_dc_colored.png',
    screen: () => ScreenTransition.dailyChallengeLandingScreenRoute(),
    trackingName: 'daily_challenge',
    shouldShowDotNotif: () => DailyChallengeController.getShowDotNotif(),
    shouldShowNewTag: () => DailyChallengeController.getShowNewTag(),
  },
  {
    label: 'Home',
    icon: 'icon_home.png',
    screen: () => ScreenTransition.llpScreenRoute(),
    trackingName: 'home',
    shouldShowDotNotif: () => false,
    shouldShowNewTag: () => false,
  },
  {
    label: 'My Collection',
    icon: 'icon_collection.png',
    screen: () => ScreenTransition.collectionScreenRoute(),
    trackingName: 'collection',
    shouldShowDotNotif: () => StampCollectionController.shouldShowDotNotif(),
    shouldShowNewTag: () => false,
  },
];

/** The tab that a switch began at, and the one that it leads to. */
const oldIndex = signal(-1);
const newIndex = signal(1);

type Route = ReturnType<typeof navigation.useRoute>;

/** The bar of one screen. While this fades into the next one, both bars show the same movement. */
export class NavBarState extends Owner {
  constructor(
    private readonly selectedIndex: number,
    private readonly route: Route,
  ) {
    super();
    // A screen that was reached by another way raises its own tab.
    this.effect(() => {
      if (CustomRouteObserver.screenName.value === tabs[selectedIndex].screen().name) newIndex.value = selectedIndex;
    });
  }

  /** How far a tab is raised, from 0 to 1. */
  raised(index: number): number {
    const { enter, covered } = this.route;
    const progress = this.selectedIndex === newIndex.value ? enter.value : covered.value;
    if (index === newIndex.value) return progress;
    return index === oldIndex.value ? 1 - progress : 0;
  }

  open(index: number): void {
    const tab = tabs[index];
    oldIndex.value = this.selectedIndex;
    newIndex.value = index;
    const screen = TrackUtil.getCurrentScreenTracking();
    TrackUtil.sendProgressTracking('nav_bar', tab.trackingName, 'click', screen, String(tab.shouldShowDotNotif()));
    navigation.replace(tab.screen());
  }
}
