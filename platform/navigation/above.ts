import { after } from '../clock.ts';
import { hideKeyboard } from '../frame.ts';
import { drop, running } from './apps.ts';
import { type Handle, Layer, type Page } from './Layer.ts';

export interface Dialog extends Pick<Page, 'blursBelow'> {
  view: string;
  props?: object;
  /** How long it comes, and how long it stays visible once closed. */
  duration?: number;
  /** Whether Back may close it; without this it may. */
  onBack?: () => boolean;
}

/** Opens a view above all pages, which can't be touched meanwhile. It dims them and moves in as it likes. */
export function showDialog(dialog: Dialog): Handle {
  return open('dialog', dialog);
}

/** Slides a view in from below, over a darkened page. A touch beside it is like Back. */
export function showSheet(sheet: Dialog): Handle {
  return open('sheet', sheet);
}

/** Puts a view above everything. Touches go through it, but for what its stylesheet gives `pointer-events: auto`. */
export function insertOverlay(view: string, props?: object, { blursBelow }: Pick<Page, 'blursBelow'> = {}): Handle {
  return open('overlay', { view, props, duration: 0, blursBelow });
}

function open(kind: Layer['kind'], { view, props, duration = 250, onBack, blursBelow }: Dialog): Handle {
  const { above } = running();
  const leave = (layer: Layer) => {
    layer.enter.reverse();
    if (duration > 0) after(duration, () => drop(above, [layer]));
    else drop(above, [layer]);
  };
  const page = { view, props, transition: 'none', duration, reverseDuration: duration, blursBelow } as const;
  const layer = new Layer(kind, page, leave, onBack);
  if (kind !== 'overlay') hideKeyboard();
  above.value = [...above.peek(), layer];
  return layer;
}
