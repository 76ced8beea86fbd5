import * as navigation from '../../../../platform/navigation/index.ts';
import { Owner } from '../../../../platform/Owner.ts';
import * as GameController from '../../../game/GameController/index.ts';
import * as ScreenTransition from '../../ScreenTransition.ts';

/** Shows for a moment which puzzle comes next. Meanwhile neither touches nor Back count. */
class PuzzleLoading extends Owner {
  constructor(ms: number, open: () => void) {
    super();
    this.own(navigation.onBack(() => 'handled'));
    this.after(ms, open);
  }
}

export const toMainPuzzle = () =>
  new PuzzleLoading(500, () => {
    GameController.updateCurrentPuzzleMeta();
    navigation.replaceAll(ScreenTransition.gameScreenRoute());
  });

export const toDailyChallenge = () =>
  new PuzzleLoading(1000, () => navigation.replace(ScreenTransition.dailyChallengeScreenRoute()));
