// Not built yet.
import { keepSection } from '../../../platform/keepSection.ts';

export const { loadData, saveData } = keepSection();

export function updateRuntime(): void {}
export function updateDailyInfo(): void {}
/** The player has opened the profile, perhaps because a tutorial said so. */
export function closeProfileFtue(): void {}
