// Not built yet.
import { keepSection } from '../../../platform/keepSection.ts';

export const { loadData, saveData } = keepSection();

export function checkAndSetCurrentSeason(): void {}
