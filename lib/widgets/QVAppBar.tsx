import type { ComponentChildren } from 'preact';
import { useState } from 'preact/hooks';
import * as navigation from '../../platform/navigation/index.ts';
import { tap } from '../../platform/touch.ts';
import * as Config from '../core/Config.ts';
import * as Positioning from '../core/Positioning.ts';
import css from './QVAppBar.module.css';

interface Props {
  title: ComponentChildren;
  /** Without one, a way back stands there. */
  leading?: ComponentChildren;
  action?: ComponentChildren;
}

/** The title bar of help, support and privacy screens. It stays below the notch when the system's own bars are hidden. */
export function QVAppBar({ title, leading, action }: Props) {
  // On its way out it looks as it did.
  const [isAbove] = useState(() => navigation.stack().length > 1);
  const paddingTop = Math.max(Positioning.paddingTop.value, Positioning.paddingNotch.value);
  return (
    <header class={css.bar} style={{ paddingTop: `${paddingTop}px`, background: Config.getPrimaryButtonColor() }}>
      <div class={css.side}>{leading ?? (isAbove && <BackArrow />)}</div>
      <h1 class={css.title}>{title}</h1>
      <div class={css.side}>{action}</div>
    </header>
  );
}

export function BackArrow({ onTap = () => void navigation.back() }: { onTap?: () => void }) {
  return (
    <button type="button" class={css.back} aria-label="Back" data-key="backButton" ref={tap({ up: onTap })}>
      <svg viewBox="0 0 24 24" aria-hidden="true">
        <path d="M20 11H7.8l5.6-5.6L12 4l-8 8 8 8 1.4-1.4L7.8 13H20z" />
      </svg>
    </button>
  );
}
