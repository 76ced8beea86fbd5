import * as navigation from '../../../platform/navigation/index.ts';
import * as Positioning from '../../core/Positioning.ts';
import * as CustomRouteObserver from '../../game/CustomRouteObserver.ts';
import type { Board } from '../puzzle/board/Board.ts';
import * as FirstPuzzle from './FirstPuzzle.ts';
import * as FtueController from './FtueController.ts';
import { GuidedWord } from './GuidedWord.tsx';
import { LitControl } from './LitControl.tsx';

/** The tutorial's step, if there is one on this screen. It is drawn after all that it darkens. */
export function Ftue({ board }: { board?: Board }) {
  const { page } = navigation.useRoute();
  const step = FtueController.getStepOnScreen();
  // While one screen fades into the next, both are drawn, but the step belongs to one.
  if (!step || (page.name ?? '') !== CustomRouteObserver.screenName.value) return null;
  // When the window's size changes, everything is measured anew.
  const size = `${Positioning.width} ${Positioning.height}`;
  const word = board && FirstPuzzle.getGuidedWord();
  if (word) return <GuidedWord key={`${step.tracking} ${size}`} board={board} word={word} />;
  return <LitControl key={`${step.tracking} ${size}`} step={step} />;
}
