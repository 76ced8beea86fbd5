// Not built yet.
import { signal } from '@preact/signals';

export const isGameInBackGround = signal(false);

export function initAudioPlayers(): void {}
export function playSound(_fileName: string): void {}
export function playMusic(_screen: string): void {}
export function stopBgMusic(): void {}
export function resumeBgMusic(): void {}
