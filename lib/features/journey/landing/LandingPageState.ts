import { signal } from '@preact/signals';
import { afterFrame } from '../../../../platform/clock.ts';
import { easeInOut } from '../../../../platform/motion/curves.ts';
import { moves } from '../../../../platform/motion/moves.ts';
import * as navigation from '../../../../platform/navigation/index.ts';
import { Owner } from '../../../../platform/Owner.ts';
import * as GameController from '../../../game/GameController/index.ts';
import * as LLPController from '../../../game/LLPController/index.ts';
import * as TrackUtil from '../../../game/TrackUtil/index.ts';
import * as BasePopup from '../../../widgets/popups/BasePopup.ts';
import * as SpamTapHandler from '../../../widgets/SpamTapHandler.ts';
import * as GameAds from '../../adverts/GameAds/index.ts';
import { isPlayerBusy } from '../../attention.ts';
import { afterEnd } from '../../leaderboard/events/afterEnd.ts';
import * as WisdomTournament from '../../leaderboard/WisdomTournament.ts';
import * as RiverRace from '../../riverRace/RiverRace.ts';
import * as ScreenTransition from '../../ScreenTransition.ts';
import * as ProfilePopup from '../../settings/ProfilePopup.ts';
import * as SettingsPopup from '../../settings/SettingsPopup.ts';
import * as FtueController from '../../tutorials/FtueController.ts';
import * as ProfileFtueLogic from '../../tutorials/ProfileFtueLogic.ts';
import { PageFade } from '../PageFade.ts';
import { llpState } from './LandingPageRevamp.ts';

/** One visit to the landing page. */
export class LandingPageState extends Owner {
  /** Counts what has changed in the records that the page shows. */
  readonly changes = signal(0);
  /** Something is about to open, or the page to close: neither touches nor Back count. */
  readonly isBusy = signal(false);
  readonly fade = new PageFade(this);
  /** At 1 the profile block has made room for its popup. */
  private readonly profileAbsence = this.controller(165);
  private isEntered = false;

  constructor() {
    super();
    this.register(llpState);
    this.own(navigation.onBack(() => this.goBack()));
    this.catchUp();
    GameController.updateCurrentPuzzleMeta();
    GameAds.shouldRedirectToOutroAfterInterstitial.value = false;
    afterEnd(WisdomTournament.wisdomTournamentEventObj, this, () => this.refresh());
    afterEnd(RiverRace.riverRaceEventObj, this, () => this.refresh());
    this.own(afterFrame(() => this.enter()));
  }

  readonly profileFade = moves({ opacity: () => this.fade.presence() * (1 - easeInOut(this.profileAbsence.value)) });

  /** The player may have come far on another device. This one would show their country up to a minute later. */
  private catchUp(): void {
    GameController.checkAndRestoreProgressData();
    LLPController.fetchMissingBG();
  }

  private enter(): void {
    this.fade.enter();
    this.after(365, () => {
      this.isEntered = true;
      // The day's gift may be about to open.
      const isFree = !this.isBusy.peek() && !BasePopup.getIsAnyPopupOpen() && !isPlayerBusy();
      if (isFree && FtueController.checkAndSetFtueToBeShown()) this.showTutorial();
    });
  }

  refresh(): void {
    this.catchUp();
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

  goBack(): void {
    if (this.isBusy.peek() || SpamTapHandler.disableTouches) return;
    track('back', '', eoc());
    this.fade.leaveFor('/HomeScreen');
    this.openSoon(this.fade.duration, () => {
      if (!navigation.pop()) navigation.replaceAll(ScreenTransition.homeScreenRoute());
    });
  }

  play(): void {
    track('play_level', '', eoc());
    if (GameController.isContentOver()) return;
    this.fade.leaveFor('/GameScreen');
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
