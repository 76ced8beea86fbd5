import * as Positioning from '../../../../core/Positioning.ts';
import { spelling } from '../Quiz.ts';

/* What the player has reached over all games without a mistake. */

export const POINTS = 100;
/** The top of the ladder, in rungs. */
export const TOP = 30;
/** Of a rung, in the design. */
const HEIGHT = 156;

export const getScore = (): number => spelling.saved.highScore;
/** Without a score, the player stands at its foot. */
export const getRung = (): number => (getScore() > 0 ? spelling.saved.drawerCurSelectedRow : 0);

export function updateHighScore(score: number, rung: number): void {
  spelling.save({ highScore: Math.max(score, getScore()), ...placeOf(rung) });
}

/** One mistake, and the player begins at the foot again. */
export function resetHighScore(): void {
  spelling.save({ highScore: 0, ...placeOf(0) });
}

/** Other versions of the game read the place in pixels, from the list's upper end. */
const placeOf = (rung: number) => ({
  drawerCurSelectedRow: rung,
  scrollLastPos: Positioning.getDefaultHeightDim(HEIGHT) * (TOP - rung) + 5,
});
