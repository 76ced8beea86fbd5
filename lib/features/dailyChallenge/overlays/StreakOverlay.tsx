import type { DCLandingState } from '../landing/DCLandingState.ts';
import { ShieldGained } from './ShieldGained.tsx';
import { ShieldUsed } from './ShieldUsed.tsx';
import { StreakRestore } from './StreakRestore.tsx';

/** What has become of the streak, over the page. */
export function StreakOverlay({ page }: { page: DCLandingState }) {
  const news = page.overlay.value;
  if (news === 'shieldGained') return <ShieldGained page={page} />;
  if (news === 'shieldUsed') return <ShieldUsed page={page} />;
  return news ? <StreakRestore page={page} /> : null;
}
