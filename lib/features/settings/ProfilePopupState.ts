import { signal } from '@preact/signals';
import * as frame from '../../../platform/frame.ts';
import * as Profanity from '../../core/Profanity.ts';
import * as Util from '../../core/Util/index.ts';
import * as GameConstants from '../../game/GameConstants.ts';
import * as GameController from '../../game/GameController/index.ts';
import * as SoundController from '../../game/SoundController.ts';
import * as TrackUtil from '../../game/TrackUtil/index.ts';
import * as CustomToasterController from '../../widgets/CustomToasterController.ts';
import type * as BasePopup from '../../widgets/popups/BasePopup.ts';
import * as arrival from '../journey/landing/arrival.ts';
import * as RiverRaceChangeNotifiers from '../riverRace/RiverRaceChangeNotifiers.ts';

const SHORTEST_NAME = 3;

/** What the player has entered so far. */
export class Profile {
  /** A guest's given name isn't worth editing: the field is then empty. */
  readonly name = signal(GameController.isGuestName(GameController.getUserName()) ? '' : GameController.getUserName());
  readonly picture = signal<GameConstants.ProfileImage>(GameController.getProfilePictureName());
  /** At first even without a name: that it is too short is told only when something is typed. */
  readonly isSaveEnabled = signal(true);
  /** What the field shows. */
  private shown = this.name.peek();

  constructor(private readonly popup: BasePopup.Popup) {}

  type(text: string): void {
    this.shown = text;
    this.name.value = Util.cleanText(text);
    this.checkAndUpdateSaveEnabled();
  }

  choose(picture: GameConstants.ProfileImage): void {
    this.picture.value = picture;
    this.checkAndUpdateSaveEnabled();
    SoundController.playSound('button_tap.mp3');
    track('avatar', 'click', GameConstants.numberOf(picture));
  }

  save(): void {
    // The keyboard still composes a word with letters that names can't have. Players first see what is left of it.
    if (this.name.peek().length < this.shown.length) {
      frame.hideKeyboard();
      return;
    }
    const name = this.name.peek().trim();
    const picture = this.picture.peek();
    const refusal = refuse(name);
    if (refusal) {
      CustomToasterController.showToaster(refusal, { yOffset: -frame.keyboardHeight.peek() });
      return;
    }
    // While the popup comes or goes, it couldn't be closed.
    if (!this.isSaveEnabled.peek() || !this.popup.isStill()) return;
    this.isSaveEnabled.value = false;
    GameController.setUserName(name);
    GameController.setProfilePictureName(picture);
    this.popup.close();
    arrival.refreshLLPScreen();
    RiverRaceChangeNotifiers.togglerProfileCardUpdate();
    track('save', GameController.isGuestName(name) ? 'default' : 'personalized', GameConstants.numberOf(picture));
  }

  private checkAndUpdateSaveEnabled(): void {
    this.isSaveEnabled.value = this.name.peek().trim().length >= SHORTEST_NAME;
  }
}

function refuse(name: string): string | undefined {
  if (name.length < SHORTEST_NAME) return 'Entered name should have more than 3 letters.';
  // From a social login, or another device.
  if (name.length > GameConstants.LONGEST_NAME) return 'Entered name should have no more than 14 letters.';
  if (Profanity.checkProfanity(name)) return 'Please avoid offensive words in your name.';
}

export function track(what: string, how: string, more = ''): void {
  TrackUtil.sendProgressTracking('dialog', 'profile', what, how, more);
}
