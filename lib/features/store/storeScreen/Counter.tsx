import type { ComponentChildren } from 'preact';
import type { Ref } from '../../../../platform/refs.ts';
import * as QVThemes from '../../../game/QVThemes.ts';
import css from './Counter.module.css';

interface Props {
  icon: QVThemes.PictureName;
  /** What it counts. */
  label: string;
  /** The icon lies on the left end, not on the right one. */
  isLeft?: boolean;
  iconRef?: Ref;
  class?: string;
  children: ComponentChildren;
}

/** A number on a dark pill, 300 wide or more. */
export function Counter({ icon, label, isLeft, iconRef, class: name = '', children }: Props) {
  return (
    <div class={`${css.counter} ${isLeft ? css.left : ''} ${name}`}>
      {children}
      <img class={css.icon} src={QVThemes.url(icon)} alt={label} ref={iconRef} />
    </div>
  );
}
