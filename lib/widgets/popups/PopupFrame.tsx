import type { ComponentChildren } from 'preact';
import { useLayoutEffect, useState } from 'preact/hooks';
import { afterFrame } from '../../../platform/clock.ts';
import * as frame from '../../../platform/frame.ts';
import { cubic, easeInOut } from '../../../platform/motion/curves.ts';
import { moves } from '../../../platform/motion/moves.ts';
import { passing } from '../../../platform/motion/passing.ts';
import { clamp } from '../../../platform/motion/tweens.ts';
import { refs } from '../../../platform/refs.ts';
import * as Positioning from '../../core/Positioning.ts';
import * as GameUIController from '../../game/GameUIController.ts';
import look from '../look.module.css';
import * as QVGestureDetector from '../QVGestureDetector.ts';
import * as theme from '../theme.ts';
import type { Popup } from './BasePopup.ts';
import { CloseButton } from './PopupComponents.tsx';
import css from './PopupFrame.module.css';

interface Props {
  popup: Popup;
  /** In units of the design: the height on its height scale. */
  height: number;
  width?: number;
  /** For a panel of another look than the usual one. */
  class?: string;
  /** Lies between the darkened screen and the panel, and covers all of it. */
  outside?: ComponentChildren;
  /** How far to the left and down the close button lies from the panel's upper right corner, or that there is none. */
  closeButton?: { x: number; y: number } | false;
  children: ComponentChildren;
}

/** How dark the screen becomes. */
const SHADE = 0.65;
/** Comes a little larger than it stays. */
const grow = cubic(0.17, 0.88, 0.25, 1.14);
const appearance = passing({ 0: 0, 250: 1 });
const disappearance = passing({ 100: 1, 250: 0 });

/** A popup's panel over the darkened screen. What it holds begins at its upper left corner. */
export function PopupFrame({
  popup,
  height,
  width = 1320,
  class: name = look.panel,
  outside,
  closeButton = { x: 0, y: 0 },
  children,
}: Props) {
  const [motion] = useState(() => motionOf(popup));
  useLayoutEffect(() => afterFrame(() => popup.begin()), [popup]);
  return (
    <div class={css.screen} style={theme.styleOf(GameUIController.getColorGradients())}>
      <div class={css.shade} ref={motion.shade} />
      {outside}
      <div class={css.frame} data-key="popup" style={placeOf(popup, width, height)} ref={motion.frame}>
        <div class={`${css.panel} ${name}`}>{children}</div>
        {closeButton && (
          <div class={css.corner} style={{ '--x': closeButton.x, '--y': closeButton.y }}>
            <CloseButton onTap={() => popup.close('player')} />
          </div>
        )}
      </div>
    </div>
  );
}

function motionOf(popup: Popup) {
  const { enter, leave } = popup;
  const size = () => grow(enter.value) * (1 - easeInOut(leave.value));
  return {
    shade: refs(
      moves({ opacity: () => SHADE * Math.min(1, size()) }),
      QVGestureDetector.press(() => {
        if (!popup.settings.staysOnTouchOutside && popup.mayClose()) popup.close('outside');
      }),
    ),
    frame: moves({
      scale: size,
      opacity: () => appearance(enter.ms) * disappearance(leave.ms),
    }),
  };
}

/** In the middle of what the keyboard leaves free, or at the point that it grows from. */
function placeOf({ settings: { from } }: Popup, designWidth: number, designHeight: number) {
  const [width, height] = [Positioning.getValueInPixel(designWidth), Positioning.getDefaultHeightDim(designHeight)];
  const left = (Positioning.width.value - width) / 2;
  const free = Math.max(0, Positioning.height.value - height);
  const box = (top: number) => ({ left: `${left}px`, top: `${top}px`, width: `${width}px`, height: `${height}px` });
  if (!from) return { ...box(free / 2), translate: `0 ${-Math.min(frame.keyboardHeight.value, free) / 2}px` };
  const isHanging = from.y < Positioning.height.value / 2;
  const top = clamp(isHanging ? from.y : from.y - height, 0, free);
  return { ...box(top), transformOrigin: `${from.x - left}px ${from.y - top}px` };
}
