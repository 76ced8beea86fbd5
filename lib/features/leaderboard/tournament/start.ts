import * as ExperimentManager from '../../../core/experiments/ExperimentManager.ts';
import * as User from '../../../core/identity/User/index.ts';
import * as Log from '../../../core/Log.ts';
import * as QVServerTime from '../../../core/QVServerTime.ts';
import * as GameController from '../../../game/GameController/index.ts';
import * as AutoSurfacingController from '../../tutorials/AutoSurfacingController.ts';
import { hasPuzzlesAhead } from '../events/hasPuzzlesAhead.ts';
import * as LeaderboardChangeNotifiers from '../LeaderboardChangeNotifiers.ts';
import {
  getIsEventStartedOnClient,
  isValidWisdomTournamentExp,
  state,
  unlockPuzzle,
  wisdomTournamentEventObj,
} from './state.ts';

/** Seconds that an event must still have. */
const LEAST_TIME = 60;

/** Enters the player as soon as they can take part, and tells whether they do. */
export function checkAndStartWisdomTournament({ fromPuzzleComplete = false } = {}): boolean {
  if (getIsEventStartedOnClient()) return true;
  const obstacle = findObstacle();
  if (obstacle) {
    Log.d(`lbdb: ${obstacle}`);
    return false;
  }
  wisdomTournamentEventObj.leaderboardData.eventStartedOnClient = true;
  wisdomTournamentEventObj.eventStartActions(getGroupId());
  state.shouldShowEventStartPopup = true;
  // After a puzzle, the next one shows it.
  if (!fromPuzzleComplete) AutoSurfacingController.checkAndAutoSurface({ forceSurfaceBetweenPuzzle: true });
  LeaderboardChangeNotifiers.toggleRebuildLeaderboardUIChangeNotifier();
  Log.d('lbdb: started lb event');
  return true;
}

function findObstacle(): string | undefined {
  const event = wisdomTournamentEventObj;
  if (event.hasEventEnded()) return 'tournament already ended';
  if (!isValidWisdomTournamentExp()) return 'not valid exp';
  if (GameController.getCurrentPuzzleLevel() < unlockPuzzle) return 'not unlocked lb';
  if (!getWisdomTournamentStartNotifEligible()) return 'not enough puzzles available';
  if (!QVServerTime.isServerTimeAvailable()) return 'server time not available';
  if (event.getEventEndTimestamp() < QVServerTime.getServerTime() + LEAST_TIME) return 'cooldown not met';
  // The servers know players by their accounts. A game that has just been installed soon has one.
  if (!User.getSyncId()) return 'no account';
}

/** The player has come far enough, and still has enough puzzles ahead. */
export function getWisdomTournamentStartNotifEligible(): boolean {
  return GameController.getCurrentPuzzleLevel() >= unlockPuzzle && hasPuzzlesAhead();
}

/** The kind of room that the player is to get. */
function getGroupId(): string {
  return `we${ExperimentManager.getChosenVariant('wt_lb_size') || ''}`;
}
