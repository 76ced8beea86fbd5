// Not built yet.
import { signal } from '@preact/signals';

/** The question whose answer is shown. */
export const curTitle = signal('');

/** Whether the settings lead to the support. */
export function isOffered(): boolean {
  return false;
}

export function init(): void {}
export async function loadData(): Promise<void> {}
