import { QVTimer } from '../../widgets/QVTimer.tsx';
import * as WisdomTournament from './WisdomTournament.ts';

/** The caption under the tournament's trophy. */
export function LBButtonBottomText() {
  if (!WisdomTournament.hasUserClearedEligibilityPuzzle) return 'New';
  if (WisdomTournament.wisdomTournamentEventObj?.hasEventEnded()) return 'Results';
  return (
    <QVTimer eventStarted timeAtStart={WisdomTournament.getTimeLeftForEventEnd()} timeFormat={3} timeUp="Results" />
  );
}
