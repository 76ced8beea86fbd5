// Not built yet.
import { signal } from '@preact/signals';

/** Under this name the consent screen is tracked. */
export const dialogName = signal('');

export function init(): void {}
