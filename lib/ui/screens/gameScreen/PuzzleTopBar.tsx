import { useOwned } from '../../../../platform/Owner.ts';
import type { Shown } from './GameScreen.ts';
import * as ScreenActions from './ScreenActions.ts';
import { TopBar } from './TopBar.tsx';
import { WayBack } from './WayBack.ts';

/** The top bar with what it does on this screen. */
export function PuzzleTopBar({ screen, board }: Shown) {
  const wayBack = useOwned(() => new WayBack(screen));
  return (
    <TopBar
      board={board}
      fade={() => screen.animations.entryFade()}
      fadesWhole={() => screen.animateStoreAndBackBtn.value}
      onBack={() => wayBack.go({ isTapped: true })}
      onStore={() => ScreenActions.storeScreenAction('puzzle')}
    />
  );
}
