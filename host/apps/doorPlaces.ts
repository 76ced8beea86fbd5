import { type Signal, signal } from '@preact/signals';
import { after, type Stop } from '../../platform/clock.ts';
import * as navigation from '../../platform/navigation/index.ts';
import { Owner } from '../../platform/Owner.ts';
import { isAtLanding, isAtTitle, knowsGame } from './gamePages.ts';
import type { OpenDoor } from './index.ts';

/* When the doors stand on the game's pages, below all that opens over these. */

declare module '../../platform/navigation/views.ts' {
  interface Views {
    Dock: unknown;
    LandingDoors: unknown;
  }
}

/** In ms. What the game has to say on its landing page has come by then. */
const QUIET = 900;

export function placeDoors(doors: readonly OpenDoor[]): Stop {
  const places = new DoorPlaces(doors);
  return () => places.dispose();
}

class DoorPlaces extends Owner {
  private readonly isAtTitle = signal(false);
  private readonly isAtLanding = signal(false);
  /** From when the page has stood open for a while until another comes, or the game darkens it to explain something. */
  private readonly isQuiet = signal(false);

  constructor(doors: readonly OpenDoor[]) {
    super();
    const views = () => import('./Doors.tsx');
    navigation.addViews({ Dock: views, LandingDoors: views });
    this.look();
    this.own(navigation.onPage(() => this.look()));
    this.effect(() => this.followLanding());
    const landingDoors = doors.filter(({ isAtTitleOnly }) => !isAtTitleOnly);
    this.insertOnce('Dock', { doors, isShown: this.isAtTitle });
    this.insertOnce('LandingDoors', { doors: landingDoors, isShown: this.isQuiet });
  }

  private look(): void {
    this.isAtTitle.value = isAtTitle();
    this.isAtLanding.value = isAtLanding() && knowsGame();
  }

  private followLanding() {
    const isCovered = navigation.isCovered.value;
    if (!this.isAtLanding.value || navigation.isExplaining.value) this.isQuiet.value = false;
    else if (!isCovered && !this.isQuiet.peek()) {
      return after(QUIET, () => {
        this.isQuiet.value = true;
      });
    }
  }

  /** They come to the screen when they are first shown, below all that opens later, and stay there, unseen in between. */
  private insertOnce(view: 'Dock' | 'LandingDoors', props: { doors: readonly OpenDoor[]; isShown: Signal<boolean> }) {
    let overlay: navigation.Handle | undefined;
    this.effect(() => {
      if (!props.isShown.value) {
        // Without a network it has gone again. The player's next look at the page brings it.
        if (!overlay?.isOpen) overlay = undefined;
      } else if (!overlay && !navigation.isCovered.value) {
        // An application may have been opened meanwhile.
        overlay = navigation.insertOverlay(view, props, { isOfGame: true });
      }
    });
  }
}
