import { signal } from '@preact/signals';
import { afterFrame } from '../../../../platform/clock.ts';
import { easeInOut } from '../../../../platform/motion/curves.ts';
import { moves } from '../../../../platform/motion/moves.ts';
import * as navigation from '../../../../platform/navigation/index.ts';
import { Owner } from '../../../../platform/Owner.ts';
import * as CustomRouteObserver from '../../../game/CustomRouteObserver.ts';
import * as GameController from '../../../game/GameController/index.ts';
import * as LLPController from '../../../game/LLPController/index.ts';
import { hasButton, type Screen, type TopBarButton } from '../../../game/screens.ts';
import * as TrackUtil from '../../../game/TrackUtil/index.ts';
import * as BasePopup from '../../../widgets/popups/BasePopup.ts';
import * as SpamTapHandler from '../../../widgets/SpamTapHandler.ts';
import * as GameAds from '../../adverts/GameAds/index.ts';
import { afterEnd } from '../../leaderboard/events/afterEnd.ts';
import * as WisdomTournament from '../../leaderboard/WisdomTournament.ts';
import * as RiverRace from '../../riverRace/RiverRace.ts';
import * as ScreenTransition from '../../ScreenTransition.ts';
import * as ProfilePopup from '../../settings/ProfilePopup.ts';
import * as SettingsPopup from '../../settings/SettingsPopup.ts';
import * as FtueController from '../../tutorials/FtueController.ts';
import * as ProfileFtueLogic from '../../tutorials/ProfileFtueLogic.ts';
import { llpState } from './LandingPageRevamp.ts';

/** One visit to the landing page. */
export class LandingPageState extends Owner {
  /** Counts what has changed in the records that the page shows. */
  readonly changes = signal(0);
  /** Something is about to open, or the page to close: neither touches nor Back count. */
  readonly isBusy = signal(false);
  /** The screen that the player comes from, and in the end the one that follows. */
  private readonly neighbour = signal(CustomRouteObserver.lastScreenName.peek());
  /** At 0 the page is there; at 1 it has left. */
  private readonly absence = this.controller(165, { value: 1 });
  /** At 1 the profile block has made room for its popup. */
  private readonly profileAbsence = this.controller(165);
  private isEntered = false;

  constructor() {
    super();
    this.register(llpState);
    this.own(
      navigation.onBack(() => {
        this.goBack();
        return 'handled';
      }),
    );
    GameController.checkAndRestoreProgressData();
    GameController.updateCurrentPuzzleMeta();
    GameAds.shouldRedirectToOutroAfterInterstitial.value = false;
    afterEnd(WisdomTournament.wisdomTournamentEventObj, this, () => this.refresh());
    afterEnd(RiverRace.riverRaceEventObj, this, () => this.refresh());
    this.own(afterFrame(() => this.enter()));
  }

  /** For what comes and goes with the page. */
  readonly fade = moves({ opacity: () => this.presence() });
  readonly profileFade = moves({ opacity: () => this.presence() * (1 - easeInOut(this.profileAbsence.value)) });
  /** What the other screen has too stays where it is. */
  readonly backFade = moves({ opacity: () => this.presence('back') });
  readonly settingsFade = moves({ opacity: () => this.presence('settings') });
  readonly storeFade = moves({ opacity: () => this.presence('store') });

  private presence(button?: TopBarButton): number {
    return button && hasButton(this.neighbour.value, button) ? 1 : 1 - easeInOut(this.absence.value);
  }

  private enter(): void {
    this.absence.reverse();
    this.after(365, () => {
      this.isEntered = true;
      if (!BasePopup.getIsAnyPopupOpen() && FtueController.checkAndSetFtueToBeShown()) this.showTutorial();
    });
  }

  refresh(): void {
    GameController.checkAndRestoreProgressData();
    this.changes.value++;
  }

  /** Shows the step that is due, once the page stands. */
  showTutorial(): void {
    if (this.isEntered) FtueController.triggerFtue('/LandingPageRevamp');
  }

  /** Until then, nothing else can be opened. */
  openSoon(ms: number, open: () => void): void {
    this.isBusy.value = true;
    this.after(ms, () => {
      this.isBusy.value = false;
      open();
    });
  }

  private leaveFor(screen: Screen): void {
    this.neighbour.value = screen;
    this.absence.forward(0);
  }

  goBack(): void {
    if (this.isBusy.peek() || SpamTapHandler.disableTouches) return;
    track('back', '', eoc());
    this.leaveFor('/HomeScreen');
    this.openSoon(this.absence.duration, () => {
      if (!navigation.pop()) navigation.replaceAll(ScreenTransition.homeScreenRoute());
    });
  }

  play(): void {
    track('play_level', '', eoc());
    if (GameController.isContentOver()) return;
    this.leaveFor('/GameScreen');
    navigation.replaceAll(ScreenTransition.gameScreenRoute());
  }

  openProfile(source: 'profile' | 'username' | 'edit'): void {
    // Until it is back, the block can't be seen.
    if (this.profileAbsence.status !== 'dismissed') return;
    const isFromFtue = FtueController.ftueToBeShown.peek() === 'PROFILE';
    this.profileAbsence.forward();
    this.openSoon(this.profileAbsence.duration, () =>
      ProfilePopup.show({ isFromFtue, onClosed: () => void this.profileAbsence.reverse() }),
    );
    track(source, eoc(), 'edit_profile');
    ProfileFtueLogic.closeProfileFtue();
  }
}

export function openSettings(): void {
  SettingsPopup.show();
  track('settings', '', eoc());
  TrackUtil.sendProgressTracking('dialog', 'settings', 'view');
}

export function openStore(): void {
  track('store', '', eoc());
  navigation.push(ScreenTransition.storeScreenRoute('linear_progression'));
}

export function openCountries(): void {
  const progress = `${LLPController.getLevelsCompletedInCurrentCountry()}_${LLPController.getCurrentCountryTotalLevels()}`;
  track('country_card', eoc() || progress);
  navigation.push(ScreenTransition.progressionViewScreenRoute());
}

export function trackProfileCard(): void {
  track('profile_card', eoc());
}

/** Told when the player has solved all there is. */
function eoc(): string {
  return GameController.isContentOver() ? 'eoc' : '';
}

function track(what: string, genus: string, species = ''): void {
  TrackUtil.sendProgressTracking('dialog', 'linear_progression', what, genus, species);
}
