import type { Stop } from './clock.ts';

export type Elem = HTMLElement | SVGElement;

/** What a view's `ref` takes: it answers with how to end. */
export type Ref<E extends Elem = Elem> = (element: E | null) => Stop;

/** A ref for what begins and ends with its element. Only by Preact's types is it ever called without one. */
export function whileShown<E extends Elem = Elem>(begin: (element: E) => Stop): Ref<E> {
  return (element) => (element ? begin(element) : () => {});
}

/** Several refs on one element: `<div ref={refs(key.ref, pan({...}))}>`. */
export function refs<E extends Elem = Elem>(...all: (((element: E) => Stop | undefined) | undefined)[]): Ref<E> {
  return whileShown((element) => {
    const ends = all.map((ref) => ref?.(element));
    return () => {
      for (const end of ends) end?.();
    };
  });
}
