import type { ComponentChildren } from 'preact';
import { tap } from '../../../platform/touch.ts';
import * as QVThemes from '../../game/QVThemes.ts';
import look from '../look.module.css';
import css from './PopupComponents.module.css';

/** The band with a popup's title along its upper edge, in the colours of the screen below. */
export function PopupHeader({ children }: { children: ComponentChildren }) {
  return (
    <h1 class={`${look.band} ${css.header}`}>
      <img class={look.rays} src={QVThemes.url('popup_header.png')} alt="" />
      {children}
    </h1>
  );
}

/** The round button with a cross, around the point that it is put at. It can be touched well beside its face. */
export function CloseButton({ onTap }: { onTap: () => void }) {
  return (
    <button type="button" class={css.close} aria-label="Close" data-key="closeButton" ref={tap({ up: onTap })}>
      <Cross />
    </button>
  );
}

/** The face of every button that closes something above a screen. */
export function Cross() {
  return (
    <svg class={css.cross} viewBox="0 0 24 24" aria-hidden="true">
      <path d="M6 6l12 12M18 6L6 18" />
    </svg>
  );
}
