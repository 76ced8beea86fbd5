import { type Ref, whileShown } from '../../platform/refs.ts';
import * as touch from '../../platform/touch.ts';
import * as GameController from '../game/GameController/index.ts';
import * as SoundController from '../game/SoundController.ts';

/*
 * One finger at a time acts on the game's controls. While it holds one of them, a press on another shows nothing and
 * does nothing, also when the first is let go before the second. Handlers are those of platform/touch.ts.
 */

interface Gate {
  /** Asked at the press. On false the control doesn't take the finger, and other controls stay free. */
  allows?(): boolean;
}

/** The control that has the one touch. */
let held: Element | undefined;

/** Gives a control the finger from its press to its lift, wherever it goes. */
export function pan({
  allows = () => true,
  down,
  update,
  end,
  cancel = () => end?.(),
  removed,
  ...manners
}: touch.PanHandlers & Gate): Ref {
  return whileShown((element) =>
    touch.pan({
      ...manners,
      down: (at) => allows() && take(element) && down?.(at),
      update: (at) => held === element && update?.(at),
      end: (at) => free(element) && end?.(at),
      cancel: () => free(element) && cancel(),
      removed: () => free(element) && removed?.(),
    })(element),
  );
}

/** A press that ends when the finger drags away. */
export function tap({ down, up, cancel, removed, ...manners }: touch.TapHandlers): Ref {
  return whileShown((element) =>
    touch.tap({
      ...manners,
      down: (at) => take(element) && down?.(at),
      up: (at) => free(element) && up?.(at),
      cancel: () => free(element) && cancel?.(),
      removed: () => free(element) && removed?.(),
    })(element),
  );
}

/** Acts when the finger lifts, also when it has slid off; not when a list has taken it to scroll. */
export function press(action: () => void, manners?: touch.Manners): Ref {
  return pan({ ...manners, end: action, cancel: () => {} });
}

/** Likewise, with the sound of a button, for what doesn't look like one. */
export function soundingPress(action: () => void, manners?: touch.Manners): Ref {
  return press(() => {
    SoundController.playSound('button_tap.mp3');
    action();
  }, manners);
}

/** For a letter grid: a second finger on it reaches nothing, and the swipe waits until it is gone. */
export const onePointer = touch.oneFinger((isDown) => {
  GameController.isDoubleTouch.value = isDown;
});

function take(element: Element): boolean {
  if (GameController.isTouchActive.peek()) return false;
  held = element;
  GameController.isTouchActive.value = true;
  return true;
}

function free(element: Element): boolean {
  if (held !== element) return false;
  held = undefined;
  GameController.isTouchActive.value = false;
  return true;
}
