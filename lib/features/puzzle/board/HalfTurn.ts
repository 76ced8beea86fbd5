import type { AnimationController } from '../../../../platform/motion/AnimationController.ts';
import { passing } from '../../../../platform/motion/passing.ts';
import * as GameController from '../../../game/GameController/index.ts';
import type { Board } from './Board.ts';

/** How long it takes. */
export const HALF_TURN = 1160;

const turn = passing({ 348: 0, 928: 1 });
/** It swells, draws back to turn, and returns. */
const size = passing({ 0: 1, 116: 1.05, 348: 0.75, 928: 0.75, [HALF_TURN]: 1 });

/** Shows the grid upside down, its letters upright: another look at the same words. */
export class HalfTurn {
  private readonly run: AnimationController;
  /** Also those of earlier visits. */
  private turns: number;

  constructor(private readonly board: Board) {
    this.run = board.controller(HALF_TURN, { value: 1 });
    this.turns = this.isTurned() ? 1 : 0;
  }

  isTurned(): boolean {
    return this.board.puzzle.record.rotateMatrixAngle !== 0;
  }

  begin(): void {
    const { record } = this.board.puzzle;
    record.rotateMatrixAngle = (record.rotateMatrixAngle + 0.5) % 1;
    GameController.saveData();
    this.turns++;
    this.run.forward(0);
  }

  degrees(): number {
    return 180 * (this.turns - 1 + turn(this.run.ms));
  }

  scale(): number {
    return size(this.run.ms);
  }
}
