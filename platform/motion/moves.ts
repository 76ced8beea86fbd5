import { effect } from '@preact/signals';
import type { Stop } from '../clock.ts';
import { type Elem, type Ref, whileShown } from '../refs.ts';
import { clamp } from './tweens.ts';

/** What may change in every frame: the browser then lays nothing out anew. */
interface Moves<E extends Elem> {
  transform?: () => string;
  /** In place of `transform`, for what only grows and shrinks. */
  scale?: () => number;
  opacity?: () => number;
  /** Anything else that an element shows of a number, such as an SVG attribute. */
  draw?: (element: E) => void;
}

/**
 * Writes what moves straight into one element, by effects that end with it: `<div ref={state.face}>`. Reading a
 * controller or signal in a property is all it takes to follow it; no component renders.
 */
export function moves<E extends Elem = Elem>({ transform, scale, opacity, draw }: Moves<E>): Ref<E> {
  return whileShown((element) => {
    const ends: Stop[] = [];
    const { style } = element;
    if (transform) {
      ends.push(
        effect(() => {
          style.transform = transform();
        }),
      );
    }
    if (scale) {
      ends.push(
        effect(() => {
          style.transform = `scale(${scale()})`;
        }),
      );
    }
    if (opacity) {
      ends.push(
        effect(() => {
          style.opacity = String(clamp(opacity()));
        }),
      );
    }
    if (draw) ends.push(effect(() => draw(element)));
    return () => {
      for (const end of ends) end();
    };
  });
}
