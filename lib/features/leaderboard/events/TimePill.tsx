import type { ComponentChildren } from 'preact';
import * as QVThemes from '../../../game/QVThemes.ts';
import look from '../../../widgets/look.module.css';
import css from './TimePill.module.css';

interface Props {
  hasClock?: boolean;
  /** Gives it a place. */
  class: string;
  children: ComponentChildren;
}

/** How long an event still lasts, or that it is over. */
export function TimePill({ hasClock, class: name, children }: Props) {
  return (
    <div class={`${look.pill} ${css.pill} ${name}`}>
      {hasClock && <img class={css.clock} src={QVThemes.url('icon_clock.png')} alt="" />}
      {children}
    </div>
  );
}
