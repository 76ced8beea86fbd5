import { after } from '../../../../platform/clock.ts';
import * as GameController from '../../../game/GameController/index.ts';
import * as FramesLogic from '../../collection/FramesLogic/index.ts';
import { isValidRiverRaceV2Exp, unlockPuzzle } from './settings.ts';
import { state } from './state.ts';

/* Races bring tokens for the season's frames, and a season ends after its last race. */

/** A new season begins. The last race of the old one has already told the player how that ended. */
export function seasonStartActions(): void {
  const { lastSeasonIdPlayed, isLastRiverRaceOfTheSeason } = state;
  const hasFrame = isValidRiverRaceV2Exp() && !FramesLogic.isNoFrameCollectedForSeasonId(lastSeasonIdPlayed);
  // Whoever has stopped racing has heard how their last season ended.
  const isNews = lastSeasonIdPlayed === FramesLogic.seasonShownId() && !isLastRiverRaceOfTheSeason;
  if (hasFrame && isNews) state.shouldShowSeasonEndPopup = true;
  state.showSeasonStartPopup = true;
  // Its first race calls for the best frame. The puzzle that the game has started with comes before that.
  if (GameController.getCurrentPuzzleLevel() >= unlockPuzzle) after(5000, FramesLogic.fetchMissingTopFrame);
}

export function getLastSeasonIdPlayed(): string {
  return state.lastSeasonIdPlayed;
}

/** The servers know of races that the player has had on another device. */
export function setLastSeasonIdPlayed(seasonId: string): void {
  state.lastSeasonIdPlayed = seasonId;
}
