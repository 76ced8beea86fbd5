import { useLayoutEffect } from 'preact/hooks';
import * as navigation from '../../../platform/navigation/index.ts';
import { cutOut } from '../../../platform/painting/shapes.ts';
import { outlineOf, type Pane, styleOf } from './panes.ts';
import css from './Shade.module.css';
import * as stepTouches from './stepTouches.ts';

interface Props {
  panes: readonly Pane[];
  /** How dark it becomes. */
  depth: number;
  /** Their light keeps time with what moves beside them, in ms. */
  beat: number;
}

/** Darkens the screen and takes its touches, except where there are panes. */
export function Shade({ panes, depth, beat }: Props) {
  useLayoutEffect(navigation.explain, []);
  return (
    <>
      <div
        class={css.shade}
        style={{ opacity: depth }}
        data-key="ftueShade"
        ref={cutOut(() => panes.map(outlineOf))}
        onPointerDown={stepTouches.touchShade}
      />
      {panes.map((pane, i) => (
        <div key={i} class={lightOf(pane)} data-key="ftuePane" style={{ ...styleOf(pane), '--beat': `${beat}ms` }} />
      ))}
    </>
  );
}

/** A round button has a wide halo. A shape of its own is bright enough without a rim. */
function lightOf({ shape, width, radius }: Pane): string | undefined {
  if (shape) return undefined;
  return 2 * radius === width ? css.halo : css.rim;
}
