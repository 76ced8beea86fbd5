import type { DCLandingState } from '../landing/DCLandingState.ts';
import { ShieldGained } from './ShieldGained.tsx';
import { ShieldUsed } from './ShieldUsed.tsx';
import { StreakRestore } from './StreakRestore.tsx';

const overlays = { shieldGained: ShieldGained, shieldUsed: ShieldUsed, restore: StreakRestore };

/** What has become of the streak, over the page. */
export function StreakOverlay({ page }: { page: DCLandingState }) {
  const Overlay = page.overlay.value && overlays[page.overlay.value];
  return Overlay ? <Overlay page={page} /> : null;
}
