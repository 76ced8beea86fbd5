import type { ComponentProps } from 'preact';
import * as Positioning from '../../../core/Positioning.ts';
import look from '../../../widgets/look.module.css';
import { PopupHeader } from '../../../widgets/popups/PopupComponents.tsx';
import { PopupFrame } from '../../../widgets/popups/PopupFrame.tsx';
import css from './ClubPopup.module.css';

interface Props extends Omit<ComponentProps<typeof PopupFrame>, 'class'> {
  title: string;
}

/** A popup in the clubs' own blue, as high as it is on a phone of the design's proportions. */
export function ClubPopup({ title, height, children, ...frame }: Props) {
  const stretch = Positioning.getDefaultHeightDim(1) / Positioning.getValueInPixel(1);
  return (
    <PopupFrame {...frame} height={height / stretch} class={`${look.panel} ${css.panel}`}>
      <PopupHeader>{title}</PopupHeader>
      {children}
    </PopupFrame>
  );
}
