import { signal } from '@preact/signals';
import { easeInOut } from '../../../../platform/motion/curves.ts';
import { Timeline } from '../../../../platform/motion/Timeline.ts';
import * as navigation from '../../../../platform/navigation/index.ts';
import { Owner } from '../../../../platform/Owner.ts';
import { ViewKey } from '../../../../platform/ViewKey.ts';
import { Player } from '../../../../platform/vector/Player.ts';
import * as CustomRouteObserver from '../../../game/CustomRouteObserver.ts';
import * as GameController from '../../../game/GameController/index.ts';
import * as SoundController from '../../../game/SoundController.ts';
import type { Screen } from '../../../game/screens.ts';
import * as TrackUtil from '../../../game/TrackUtil/index.ts';
import { above } from '../../above.ts';
import * as StampCollectionController from '../../collection/StampCollectionController/index.ts';
import * as DailyChallengeController from '../../dailyChallenge/DailyChallengeController/index.ts';
import * as ScreenTransition from '../../ScreenTransition.ts';
import * as NoAdsController from '../../store/NoAdsController.ts';
import * as FtueController from '../../tutorials/FtueController.ts';
import * as EocScreen from '../ends/EocScreen.ts';
import { Buttons } from './Buttons.ts';
import { Events } from './Events.ts';
import { type Entry, entryOf } from './entry.ts';
import { type Parameters, storeOutroScreenRouteParameters } from './OutroScreen.ts';
import * as outroTexts from './outroTexts.ts';
import * as SolvedPuzzle from './SolvedPuzzle.ts';
import { VideoOffer } from './VideoOffer.ts';

const eventScreens: readonly (Screen | '')[] = ['/LeaderboardScreen', '/RiverRaceScreen'];

/** The outro of a puzzle that was just solved: it shows what the solving has brought, and leads on. */
export class OutroScreenState extends Owner {
  readonly puzzle: SolvedPuzzle.SolvedPuzzle;
  readonly entry: Entry;
  readonly events: Events;
  readonly buttons: Buttons;
  readonly offer: VideoOffer;
  readonly rewardInfo = this.controller(200);
  private readonly exit = this.controller(250);

  readonly tree = new Player();
  readonly giftBox = new Player();
  readonly wisdomWidgetKey = new ViewKey('wisdom_widget');
  readonly giftBoxKey = new ViewKey('gb_key');

  readonly isLeaving = signal(false);
  /** What comes between the outro and the next puzzle. */
  readonly interlude = signal<'set' | 'country' | undefined>(undefined);
  /** The next country's picture has taken the place of the blurred one. */
  readonly isBackgroundNew = signal(false);
  /** After an event's screen, everything stands as it did before. */
  readonly isEntering = !eventScreens.includes(CustomRouteObserver.lastScreenName.peek());

  constructor(readonly parameters: Parameters) {
    super();
    this.own(navigation.onBack(() => {}));
    this.own(() => {
      navigation.isPausing.value = false;
    });
    storeOutroScreenRouteParameters(parameters);
    this.puzzle = SolvedPuzzle.recall(parameters.shouldShowW2eOutro);
    this.events = new Events(this, parameters, this.isEntering);
    this.buttons = new Buttons(this, this.puzzle.isVideoOffered);
    this.offer = new VideoOffer(this, this.puzzle.isVideoOffered, this.buttons);
    const timeline = new Timeline(this);
    const { isLastOfCountry } = this.puzzle;
    const { isInStampVariant } = parameters;
    this.entry = entryOf(timeline, { ...this.events, isLastOfCountry, isInStampVariant });
    if (this.isEntering) this.enter(timeline);
    else {
      timeline.skip();
      this.surfaceRewardInfo();
      this.after(300, () => this.showButtons());
    }
  }

  private enter(timeline: Timeline): void {
    const { blob, bar, fill, open, buttons } = this.entry.at;
    timeline.cue(660, () => this.tree.play('Tree_Animation'));
    timeline.cue(blob, () => SoundController.playSound('wisdom_blob_flying.mp3'));
    timeline.cue(fill, () => SoundController.playSound('progress_bar.mp3'));
    timeline.cue(fill + 160, () => this.surfaceRewardInfo());
    if (this.entry.gift) {
      TrackUtil.sendDialogTracking('country_complete', 'view', '', GameController.getFoundWordsTracking());
      timeline.cue(open, () => this.giftBox.play('Gift_Box_Red'));
      const { isInStampVariant } = this.parameters;
      timeline.cue(open + (isInStampVariant ? 800 : 0), () => SoundController.playSound('giftbox_outro_open.mp3'));
    }
    timeline.cue(bar + 330, () => {
      // The outro's tutorials lead to an event. After that there is time, too.
      if (!this.puzzle.isLastOfCountry && !FtueController.isFtueToBeShown()) this.leaveTime();
    });
    timeline.cue(buttons, () => this.showButtons());
    this.events.join(timeline, this.entry.at, this.puzzle.isLastOfCountry);
    timeline.play();
  }

  /** How much of the outro is there: from 1 to 0 when the player goes on. */
  readonly presence = () => 1 - easeInOut(this.exit.value);

  /** The finished levels of the country, as the bar counts them. */
  readonly levels = () => this.puzzle.levelsBefore + this.entry.fill.value;

  private async showButtons(): Promise<void> {
    if (!this.puzzle.isLastOfCountry) {
      if (!this.isEntering) this.leaveTime();
      await this.buttons.enter();
      FtueController.triggerFtue('/OutroScreen');
      return;
    }
    if (isStampNew()) FtueController.triggerFtue('/OutroScreen');
    // Also when the tutorial of the stamp may not come, or is cut short.
    this.effect(() => {
      if (!FtueController.showFtueOnScreen.value) this.buttons.enter();
    });
    this.leaveTime();
  }

  /** From now on there is time for other news, unless a tutorial has the word, until the player goes on. */
  private leaveTime(): void {
    this.effect(() => {
      navigation.isPausing.value = !this.isLeaving.value && !FtueController.isFtueToBeShown();
    });
  }

  openStampOverlay(): void {
    // The way on comes while the stamp still covers it, and once more when that goes.
    const cb = isStampNew() ? () => void this.buttons.enter() : undefined;
    StampCollectionController.openStampOverlay(this.parameters.stampCollectedCountryCode, { cb });
    TrackUtil.sendDialogTracking('country_complete', 'stamp_tap');
    FtueController.hideFtue(false);
  }

  private surfaceRewardInfo(): void {
    // A tutorial has the word.
    if (this.puzzle.isLastOfCountry || FtueController.isFtueToBeShown()) return;
    if (StampCollectionController.isEligibilityMetForRewardInfoAutoSurface()) this.toggleRewardInfo();
  }

  /** Shows what the country gives at its end, or hides it. */
  toggleRewardInfo(trackFamily = ''): void {
    const { status } = this.rewardInfo;
    if (!StampCollectionController.isValidExperiment() || this.rewardInfo.isAnimating) return;
    const isShown = status === 'completed';
    if (isShown) this.rewardInfo.reverse();
    else this.rewardInfo.forward();
    if (trackFamily) TrackUtil.sendDialogTracking('outro', trackFamily, isShown ? 'open' : 'close');
  }

  async goOn(): Promise<void> {
    if (this.isLeaving.peek()) return;
    this.isLeaving.value = true;
    outroButtonTapCallback();
    const { isLastOfCountry, callToAction } = this.puzzle;
    const { isInStampVariant, stampCollectedCountryCode } = this.parameters;
    const text = callToAction.replaceAll(' ', '_');
    if (isLastOfCountry) TrackUtil.sendDialogTracking('country_complete', 'claim', stampCollectedCountryCode, text);
    else TrackUtil.sendDialogTracking('outro', 'continue', '', text);
    storeOutroScreenRouteParameters(undefined);
    SolvedPuzzle.forget();
    await this.exit.forward();
    if (isInStampVariant && StampCollectionController.isSetCompleteForCountryCode(stampCollectedCountryCode)) {
      this.interlude.value = 'set';
      const { set } = StampCollectionController.getStampData(stampCollectedCountryCode);
      const id = StampCollectionController.getSetIdForSetName(set);
      TrackUtil.sendDialogTracking('set_completion', 'view', String(id));
    } else this.travelOn();
  }

  /** To the next puzzle. At the end of a country, the next one is shown first. */
  travelOn(): void {
    GameController.updateCountryValues();
    if (!this.puzzle.isLastOfCountry) outroTexts.removeOutroGratificationText();
    if (this.puzzle.isLastOfCountry && !GameController.isContentOver()) {
      this.interlude.value = 'country';
      this.after(4000, openNextPuzzle);
    } else openNextPuzzle();
  }

  /** To the stamps, whose set is complete. */
  showCollection(): void {
    GameController.updateCountryValues();
    navigation.replaceAll(ScreenTransition.collectionScreenRoute());
  }
}

/** The player goes on. */
export function outroButtonTapCallback(): void {
  DailyChallengeController.checkAndUpdateDCState('mainPuzzleSolved');
  NoAdsController.checkAndSetSurfacingOfNoAdsPopup('/OutroScreen');
}

export function openNextPuzzle(): void {
  if (above.beginNextDay()) return;
  if (GameController.isContentOver()) EocScreen.showEOCScreen();
  else navigation.replace(ScreenTransition.gameScreenRoute());
}

function isStampNew(): boolean {
  return FtueController.ftueToBeShown.peek() === 'STAMP_COLLECTION';
}
