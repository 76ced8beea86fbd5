import type { Shown } from './GameScreenState.ts';
import * as ScreenActions from './ScreenActions.ts';
import { TopBar } from './TopBar.tsx';

/** The top bar with what it does on this screen. */
export function PuzzleTopBar({ screen, board }: Shown) {
  return (
    <TopBar
      board={board}
      fade={() => screen.animations.entryFade()}
      fadesWhole={() => screen.animateStoreAndBackBtn.value}
      onBack={() => screen.wayBack.go({ isTapped: true })}
      onStore={() => ScreenActions.storeScreenAction('puzzle')}
    />
  );
}
