import * as GameContent from '../../../game/GameContent.ts';
import * as GameController from '../../../game/GameController/index.ts';

/** The puzzles must last for a whole event, however keen the player is. */
const LEAST = 100;

export function hasPuzzlesAhead(): boolean {
  return GameController.getCurrentPuzzleLevel() <= GameContent.getTotalPuzzles() - LEAST;
}
