import { EventTimer } from './events/EventTimer.tsx';
import * as WisdomTournament from './WisdomTournament.ts';

/** The caption under the tournament's trophy. */
export function LBButtonBottomText() {
  const event = WisdomTournament.wisdomTournamentEventObj;
  if (!event || !WisdomTournament.hasUserClearedEligibilityPuzzle()) return 'New';
  if (event.hasEventEnded()) return 'Results';
  return <EventTimer event={event} timeUp="Results" />;
}
