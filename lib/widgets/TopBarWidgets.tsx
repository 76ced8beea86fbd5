import type { ComponentChildren } from 'preact';
import * as QVThemes from '../game/QVThemes.ts';
import { AnimatedButton, type ButtonProps } from './AnimatedButton.tsx';
import look from './look.module.css';
import css from './TopBarWidgets.module.css';

/* What the bars along the upper edge of the screens are made of. */

export type Button = Omit<ButtonProps, 'children'>;

interface Icon {
  icon: QVThemes.PictureName;
  iconSize: number;
  /** What it says to a player who can't see it. */
  label: string;
}

/** A round button around its face. */
export function RoundButton({ class: name = '', ...button }: ButtonProps) {
  return <AnimatedButton {...button} class={`${look.round} ${css.round} ${name}`} />;
}

/** A round button with a picture on it. Its children lie over that. */
export function IconButtonWidget({
  icon,
  iconSize,
  label,
  children,
  ...button
}: Button & Icon & { children?: ComponentChildren }) {
  return (
    <RoundButton {...button}>
      <IconWidget icon={icon} iconSize={iconSize} label={label} />
      {children}
    </RoundButton>
  );
}

function IconWidget({ icon, iconSize, label }: Icon) {
  return <img class={css.icon} style={{ '--size': iconSize }} src={QVThemes.url(icon)} alt={label} />;
}

/** The face of such a button, as a part of another one. */
export function RoundIcon({ class: name, ...icon }: Icon & { class: string }) {
  return (
    <span class={`${look.round} ${css.round} ${name}`}>
      <IconWidget {...icon} />
    </span>
  );
}

export function BackButton(button: Button) {
  return <IconButtonWidget name="backButton" {...button} icon="icon_arrow.png" iconSize={68} label="Back" />;
}
