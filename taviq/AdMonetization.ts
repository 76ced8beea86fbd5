// Not built yet.
import type { Section } from '../platform/record.ts';

/** What the app around the game says about itself, as JSON. */
export function initConfig(_config: string): void {}
export async function init(): Promise<void> {}
export async function route(_message: Section): Promise<void> {}
export function setChannels(): void {}
export function saveData(): void {}
