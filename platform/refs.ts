import type { Stop } from './clock.ts';

type Elem = HTMLElement | SVGElement | null;
// biome-ignore lint/suspicious/noConfusingVoidType: a ref may answer with its end or with nothing
export type Ref = (element: Elem) => Stop | void;

/** Several refs on one element: `<div ref={refs(key.ref, pan({...}))}>`. */
export function refs(...all: (Ref | undefined)[]): (element: Elem) => Stop {
  return (element) => {
    const ends = all.map((ref) => ref?.(element));
    return () => {
      for (const end of ends) end?.();
    };
  };
}
