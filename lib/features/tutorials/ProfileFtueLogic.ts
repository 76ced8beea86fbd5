// Not built yet.
import { keepSection } from '../../../platform/keepSection.ts';

export const { loadData, saveData } = keepSection();

export function updateRuntime(): void {}
export function updateDailyInfo(): void {}
/** The player has opened his profile, perhaps because a tutorial told him to. */
export function closeProfileFtue(): void {}
