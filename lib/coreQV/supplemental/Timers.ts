import { signal } from '@preact/signals';

/** What the game does in every second; it is told which second this is. */
export const gameTimer = signal<((tick: number) => void) | undefined>();

export function startTimer(): void {}

export function stopTimer(): void {}
