// Not built yet.
import { keepSection } from '../../../platform/keepSection.ts';

export const { loadData, saveData } = keepSection();

export function updateRuntimes(): void {}
export function handlePendingRewardClaim(): void {}
export function setCanSurfaceWelcomeRewardPopup(_canSurface: boolean): void {}

export function shouldShowWelcomeReward(): boolean {
  return false;
}
