import * as GameController from '../../../game/GameController/index.ts';
import { record } from './record.ts';
import { isShieldGained, isValidDCStreakExperiment, useShield } from './streak.ts';

/** What the landing page has to tell, one thing at a time. */
export type StreakOverlay = 'shieldGained' | 'shieldUsed' | 'restore';

export function getDueOverlay(): StreakOverlay | undefined {
  if (!isValidDCStreakExperiment()) return undefined;
  if (isShieldGained.peek()) return 'shieldGained';
  if (record.isShieldUsed) return 'shieldUsed';
  return record.isRestoreOffered ? 'restore' : undefined;
}

export function shouldShowAnyStreakOrShieldOverlay(): boolean {
  return getDueOverlay() !== undefined;
}

/** The player sees it now. Who leaves the offer unanswered has turned it down. */
export function markOverlayShown(overlay: StreakOverlay): void {
  if (overlay === 'shieldGained') isShieldGained.value = false;
  if (overlay === 'shieldUsed') {
    record.isShieldUsed = false;
    useShield();
  }
  if (overlay === 'restore') record.shieldBreakPending = true;
  GameController.saveData();
}
