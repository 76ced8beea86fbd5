import { effect, type Signal } from '@preact/signals';
import { useLayoutEffect, useState } from 'preact/hooks';
import { after, every, onceShown, type Stop } from './clock.ts';
import { AnimationController } from './motion/AnimationController.ts';

/** The state behind a view. Its timers, animations and effects end with it, so none acts on a screen that has gone. */
export class Owner {
  private readonly ends = new Set<Stop>();
  isDisposed = false;

  /** Ends something together with this owner, and answers a way to end it sooner. */
  own(end: Stop): Stop {
    const endOnce = () => {
      if (this.ends.delete(endOnce)) end();
    };
    this.ends.add(endOnce);
    if (this.isDisposed) endOnce();
    return endOnce;
  }

  after(ms: number, action: () => void): Stop {
    return this.once((act) => after(ms, act), action);
  }

  /** The same, to be awaited. What waits for it doesn't go on when this owner has ended. */
  pause(ms: number): Promise<void> {
    return new Promise((resolve) => this.after(ms, resolve));
  }

  onceShown(action: () => void): Stop {
    return this.once(onceShown, action);
  }

  private once(start: (act: () => void) => Stop, action: () => void): Stop {
    const stop = this.own(
      start(() => {
        stop();
        action();
      }),
    );
    return stop;
  }

  every(ms: number, action: () => void): Stop {
    return this.own(every(ms, action));
  }

  controller(...settings: ConstructorParameters<typeof AnimationController>): AnimationController {
    const controller = new AnimationController(...settings);
    this.own(() => controller.dispose());
    return controller;
  }

  effect(action: () => void): Stop {
    return this.own(effect(action));
  }

  /** Puts this owner into a signal until it ends. Where two follow each other, the newer one stays there. */
  register<State extends Owner>(this: State, place: Signal<State | undefined>): void {
    place.value = this;
    this.own(() => {
      if (place.peek() === this) place.value = undefined;
    });
  }

  dispose(): void {
    this.isDisposed = true;
    for (const end of [...this.ends]) end();
  }
}

/** Gives a view its state: made with the view's first drawing, disposed of when the view goes. */
export function useOwned<State extends { dispose(): void }>(make: () => State): State {
  const [state] = useState(make);
  // At once: a view that goes before its first frame is over has timers too.
  useLayoutEffect(() => () => state.dispose(), [state]);
  return state;
}
