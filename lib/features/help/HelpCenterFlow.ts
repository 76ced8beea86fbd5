// Not built yet.
import { signal } from '@preact/signals';

/** The question whose answer is shown. */
export const curTitle = signal('');

export function init(): void {}
export async function loadData(): Promise<void> {}
