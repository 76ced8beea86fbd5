import { signal } from '@preact/signals';
import { easeInOut } from '../../../platform/motion/curves.ts';
import { moves } from '../../../platform/motion/moves.ts';
import type { Owner } from '../../../platform/Owner.ts';
import * as CustomRouteObserver from '../../game/CustomRouteObserver.ts';
import { hasButton, type Screen, screens, type TopBarButton } from '../../game/screens.ts';

/** Lets a page come and go. What the page before or after it has too stays where it is. */
export class PageFade {
  /** The screen that the player comes from, and in the end the one that follows. */
  private readonly neighbour = signal(CustomRouteObserver.lastScreenName.peek());
  /** At 0 the page is there; at 1 it has left. */
  private readonly absence;
  readonly duration = 165;

  constructor(owner: Owner) {
    this.absence = owner.controller(this.duration, { value: 1 });
  }

  enter(): void {
    this.absence.reverse();
  }

  leaveFor(screen: Screen): void {
    this.neighbour.value = screen;
    this.absence.forward(0);
  }

  /** For what belongs to this page only. */
  readonly page = moves({ opacity: () => this.presence() });
  readonly back = moves({ opacity: () => this.presence('back') });
  readonly settings = moves({ opacity: () => this.presence('settings') });
  readonly store = moves({ opacity: () => this.presence('store') });

  readonly tabs = moves({
    opacity: () => {
      const { value: screen } = this.neighbour;
      return screen && screens[screen].hasTabs ? 1 : this.presence();
    },
  });

  presence(button?: TopBarButton): number {
    return button && hasButton(this.neighbour.value, button) ? 1 : 1 - easeInOut(this.absence.value);
  }
}
