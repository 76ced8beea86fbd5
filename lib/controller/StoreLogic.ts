// Not built yet.
import { keepSection } from '../../platform/keepSection.ts';
import type { Section } from '../../platform/record.ts';

export const { loadData, saveData } = keepSection();

export function updateRuntimes(): void {}
export function checkAndUpdatePayerStatus(): void {}

export function getPackId(_pack: Section): string {
  return '';
}

export function getPackageComponents(_pack: Section): Record<string, number> {
  return {};
}

/** 0 asks for coins, 1 for normal hints, 3 for burst hints. */
export function getComponentQuantity(_components: Record<string, number>, _kind: number): number {
  return 0;
}

export function getUpdatedTrackGenus(source: string): string {
  return source;
}
