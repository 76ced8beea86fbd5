import { signal } from '@preact/signals';
import * as navigation from '../../../../platform/navigation/index.ts';
import { Owner } from '../../../../platform/Owner.ts';
import * as GameController from '../../../game/GameController/index.ts';
import * as ScreenTransition from '../../ScreenTransition.ts';

/** Shows for a moment which puzzle comes next. Meanwhile neither touches nor Back count. */
class PuzzleLoading extends Owner {
  /** The moment is over, and the puzzle not yet there. */
  readonly isLate = signal(false);

  constructor(ms: number, open: () => void, isThere = () => true) {
    super();
    this.own(navigation.onBack(() => {}));
    const stop = this.every(ms, () => {
      this.isLate.value = !isThere();
      if (this.isLate.peek()) return;
      stop();
      open();
    });
  }
}

export const toMainPuzzle = () =>
  new PuzzleLoading(
    500,
    () => {
      GameController.updateCurrentPuzzleMeta();
      navigation.replaceAll(ScreenTransition.gameScreenRoute());
    },
    GameController.isPuzzleThere,
  );

export const toDailyChallenge = () =>
  new PuzzleLoading(1000, () => navigation.replace(ScreenTransition.dailyChallengeScreenRoute()));
