import { computed } from '@preact/signals';
import { after } from '../clock.ts';
import { hideKeyboard } from '../frame.ts';
import { appOf, apps, drop } from './apps.ts';
import { type Handle, Layer, type Page } from './Layer.ts';
import type { ViewName } from './views.ts';

export interface Dialog extends Pick<Page, 'blursBelow' | 'isNeeded' | 'isOfGame' | 'reverseDuration'> {
  view: ViewName;
  props?: object;
  /** How long it comes and, without `reverseDuration`, how long it stays visible once closed. */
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
export function insertOverlay(
  view: ViewName,
  props?: object,
  more: Pick<Page, 'blursBelow' | 'isOfGame'> = {},
): Handle {
  return open('overlay', { view, props, duration: 0, ...more });
}

/** Whether a dialog or a sheet lies over the pages, or anything before which they blur. */
export const isCovered = computed(() =>
  (apps.value.at(-1)?.above.value ?? []).some(
    (layer) => layer.isOpen && (layer.kind !== 'overlay' || layer.page.blursBelow?.()),
  ),
);

function open(kind: Layer['kind'], dialog: Dialog): Handle {
  const { view, props, duration = 250, reverseDuration = duration, onBack, isNeeded, isOfGame, blursBelow } = dialog;
  const leave = (layer: Layer) => {
    layer.enter.reverse();
    if (reverseDuration > 0) after(reverseDuration, () => drop(above, [layer]));
    else drop(above, [layer]);
  };
  const page = { view, props, transition: 'none', duration, reverseDuration, isNeeded, isOfGame, blursBelow } as const;
  const { above } = appOf(page);
  const layer = new Layer(kind, page, leave, onBack);
  if (kind !== 'overlay') hideKeyboard();
  above.value = [...above.peek(), layer];
  return layer;
}
