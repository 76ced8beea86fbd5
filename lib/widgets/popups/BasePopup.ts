import { computed, signal } from '@preact/signals';
import type { Point } from '../../../platform/motion/tweens.ts';
import * as navigation from '../../../platform/navigation/index.ts';
import { Owner } from '../../../platform/Owner.ts';
import * as Util from '../../core/Util/index.ts';
import * as SoundController from '../../game/SoundController.ts';
import * as TrackUtil from '../../game/TrackUtil/index.ts';
import { above } from '../above.ts';
import type { popupNames } from './popupNames.ts';

export type POPUPS = keyof typeof popupNames;

/** What closes a popup: the player's tap on its button or on Back, a touch beside it, or the game. */
type Closer = 'player' | 'outside' | 'game';

/** How the rows call them. */
export const closings: Readonly<Record<Closer, string>> = {
  player: 'close',
  outside: 'outside_close',
  game: 'auto_close',
};

interface Settings {
  name: POPUPS;
  /** It draws a `PopupFrame` and is given `popup`, besides the props from here. */
  view: navigation.ViewName;
  props?: object;
  /** Nobody plays on without it, whatever the network does. */
  isNeeded?: boolean;
  /** The point of the screen that it grows from, hanging below it or standing above it. Without one, its own middle. */
  from?: Point;
  /** Whether Back and a touch beside it may close it; without this they may. */
  canCloseOnBackBtnFn?: () => boolean;
  /** A touch beside it never closes it. */
  staysOnTouchOutside?: boolean;
  popupCloseCallback?: (closer: Closer) => void;
}

/** One showing of a popup. It closes itself and nothing else, and only once. */
export class Popup extends Owner {
  readonly enter = this.controller(500);
  readonly leave = this.controller(250);
  /** Something is on its way in it, such as coins: nobody closes it before they have arrived. */
  isBusy = false;
  /** It lies over what runs in the game's place. */
  readonly isOfApp = Util.isAppRunning();
  private readonly handle: navigation.Handle;

  constructor(readonly settings: Settings) {
    super();
    const { view, props, isNeeded } = settings;
    this.handle = navigation.showDialog({
      view,
      props: { ...props, popup: this },
      duration: this.leave.duration,
      isNeeded,
      onBack: () => {
        if (this.mayClose()) this.close('player');
        return false;
      },
    });
    this.enter.forward();
    // Also when it was closed from elsewhere, with everything that lay above a page.
    this.handle.closed.then(async () => {
      this.forget();
      await this.leave.forward();
      this.dispose();
    });
  }

  /** Its view stands: from now on it is seen coming in. */
  begin(): void {
    this.enter.forward(0);
  }

  get isOpen(): boolean {
    return this.handle.isOpen;
  }

  /** It neither comes nor goes, nor is busy. */
  isStill(): boolean {
    return this.isOpen && this.enter.status === 'completed' && !this.isBusy;
  }

  /** Whether Back and a touch beside it close it now. */
  mayClose(): boolean {
    return this.isStill() && (this.settings.canCloseOnBackBtnFn?.() ?? true);
  }

  /** Does nothing unless it stands still. */
  close(closer: Closer = 'game'): void {
    if (!this.isStill()) return;
    const { name, popupCloseCallback } = this.settings;
    SoundController.playSound('pop_up_close.mp3');
    TrackUtil.sendTracking('debug', 'popups', 'remove', name);
    this.forget();
    this.handle.close();
    above.handlePopupClose();
    popupCloseCallback?.(closer);
    above.goOnAfterPopup(name);
  }

  /** Takes it away without a word to anybody: the screen below has changed. */
  dismiss(): void {
    this.handle.close();
  }

  private forget(): void {
    shown.value = shown.peek().filter((other) => other !== this);
  }
}

const shown = signal<readonly Popup[]>([]);

/** The last one is on top. */
export const openPopups = computed(() => shown.value.map(({ settings }) => settings.name));

export function getIsAnyPopupOpen(): boolean {
  return openPopups.value.length > 0;
}

export function show(settings: Settings): Popup {
  SoundController.playSound('popup_open.mp3');
  TrackUtil.sendTracking('debug', 'popups', 'add', settings.name);
  const popup = new Popup(settings);
  shown.value = [...shown.peek(), popup];
  above.handlePopupOpen();
  return popup;
}

/** Popups belong to the screen that they were opened on. The game goes on below an application, which keeps its own. */
export function resetOpenPopups(): void {
  const popups = shown.peek().filter(({ isOfApp }) => !isOfApp);
  if (popups.length === 0) return;
  const names = popups.map(({ settings }) => settings.name);
  TrackUtil.sendTracking('debug', 'popups', 'reset', names.join('-'), String(names.length));
  shown.value = shown.peek().filter(({ isOfApp }) => isOfApp);
  for (const popup of popups) popup.dismiss();
}
