import { useEffect, useState } from 'preact/hooks';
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
  // When the window's size changes, or its notch, everything is measured anew: once all that is lit stands in its new place.
  const size = `${Positioning.width} ${Positioning.height} ${Positioning.paddingNotch}`;
  const [settled, settle] = useState(size);
  useEffect(() => settle(size), [size]);
  const step = FtueController.getStepOnScreen();
  // While one screen fades into the next, both are drawn, but the step belongs to one.
  if (!step || (page.name ?? '') !== CustomRouteObserver.screenName.value || settled !== size) return null;
  const word = board && FirstPuzzle.getGuidedWord();
  if (word) return <GuidedWord key={step.tracking} board={board} word={word} />;
  return <LitControl key={step.tracking} step={step} />;
}
