import type { ComponentChildren } from 'preact';
import { useState } from 'preact/hooks';
import * as navigation from '../../platform/navigation/index.ts';
import * as Config from '../core/Config.ts';
import * as Positioning from '../core/Positioning.ts';
import css from './QVAppBar.module.css';
import { BackButton } from './TopBarWidgets.tsx';

interface Props {
  title: ComponentChildren;
  /** Without one, a way back stands there. */
  leading?: ComponentChildren;
  action?: ComponentChildren;
}

/** The title bar of help, support and privacy screens. */
export function QVAppBar({ title, leading, action }: Props) {
  // On its way out it looks as it did.
  const [isAbove] = useState(() => navigation.stack().length > 1);
  return (
    <AppBar class={css.blue}>
      <div class={css.side}>{leading ?? (isAbove && <BackArrow />)}</div>
      <h1 class={css.title}>{title}</h1>
      <div class={css.side}>{action}</div>
    </AppBar>
  );
}

/** A bar with places for two buttons and something between. It stays below the notch when the system's own bars are hidden. */
export function AppBar({ class: name, children }: { class: string; children: ComponentChildren }) {
  const edge = Math.max(Positioning.paddingTop.value, Positioning.paddingNotch.value);
  return (
    <header class={`${css.bar} ${name}`} style={{ '--edge': `${edge}px`, '--color': Config.getPrimaryButtonColor() }}>
      {children}
    </header>
  );
}

export function BackArrow({ onTap = () => void navigation.back() }: { onTap?: () => void }) {
  return <BackButton onTap={onTap} />;
}
