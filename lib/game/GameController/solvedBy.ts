import * as ExperimentManager from '../../core/experiments/ExperimentManager.ts';
import * as Util from '../../core/Util/index.ts';
import { puzzleData } from '../model/PuzzleData.ts';

/** How many percent of the players have solved the current level, as the game tells it. */
export function getSolvedByAccordingToVariant(): string {
  const isVariant = ExperimentManager.getChosenVariant('solved_by_logic') !== 0;
  const percent = (isVariant ? solvedByLogicForVariant : solvedByLogicForControl)(puzzleData.currentPuzzle);
  return percent === 100 ? '100' : Math.max(0.01, percent).toFixed(2);
}

function solvedByLogicForVariant(level: number): number {
  if (level <= 1) return 100;
  if (level <= 10) return 102.2 * Math.exp(-0.0109 * level);
  return (0.05 * Math.sin(0.2513 * level - 0.8394) + 0.92 + Util.getRandomDoubleInRange(0, 1) / 100) * 100;
}

function solvedByLogicForControl(level: number): number {
  if (level <= 1) return 100;
  if (level <= 60) return 104.2 * Math.exp(-0.021 * level);
  if (level <= 250) return 30.28 * Math.exp(-0.006 * (level - 50));
  if (level <= 510) return 47.995 - 7.22 * Math.log(level - 30);
  if (level <= 999) return 5.7 * Math.exp(-0.004 * (level - 400));
  return 0.5124 * Math.exp(-0.002 * (level - 1055));
}
