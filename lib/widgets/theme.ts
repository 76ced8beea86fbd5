import { effect } from '@preact/signals';
import type { Stop } from '../../platform/clock.ts';
import * as frame from '../../platform/frame.ts';
import * as GameController from '../game/GameController/index.ts';

type Colors = readonly [top: string, bottom: string];

/** Keeps the main game's colours on the phone frame, as `--top` and `--bottom`. */
export function follow(): Stop {
  return effect(() => {
    const { style } = frame.element();
    for (const [name, color] of Object.entries(styleOf(GameController.currentColorData.value.c))) {
      style.setProperty(name, color);
    }
  });
}

/** For a screen or popup with colours of its own: `<div style={theme.styleOf(colors)}>`. */
export function styleOf([top, bottom]: Colors): Record<string, string> {
  return { '--top': top, '--bottom': bottom };
}
