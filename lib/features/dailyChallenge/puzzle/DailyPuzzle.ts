import * as GameController from '../../../game/GameController/index.ts';
import type { BoardPuzzle } from '../../puzzle/board/BoardPuzzle.ts';
import * as PuzzleGratificationLogic from '../../puzzle/PuzzleGratificationLogic.ts';
import * as DailyChallengeContent from '../DailyChallengeContent.ts';
import * as DailyChallengeController from '../DailyChallengeController/index.ts';
import type { DailyChallengeScreenState } from './DailyChallengeScreenState.ts';
import { getDailyPuzzle } from './dailyHints.ts';

/** The day's puzzle as a board plays it: its answers complete a quote. */
export class DailyPuzzle implements BoardPuzzle {
  readonly route = '/DailyChallengeScreen';
  readonly isMain = false;
  private readonly content = DailyChallengeContent.puzzle.peek();
  readonly letters = this.content.letters;
  readonly rows = this.content.rows;
  readonly columns = this.content.cols;
  readonly answers = this.content.answerWords;
  readonly isCoreLoop = false;
  readonly record = DailyChallengeController.dcPuzzleData;
  readonly hints = getDailyPuzzle();

  constructor(private readonly screen: DailyChallengeScreenState) {}

  readonly isCompleted = DailyChallengeController.isPuzzleCompleted;
  readonly isBonusWord = GameController.isBonusWord;

  canSwipe(): boolean {
    return this.screen.isTouchable.peek();
  }

  pickColor(): number {
    return GameController.getNextLineColorIndex(this.record);
  }

  praise(word: string): string | undefined {
    const { record, answers } = this;
    const isPraised = PuzzleGratificationLogic.showGratificationBasedOnVariant(word, {
      isDaily: true,
      answers,
      found: DailyChallengeController.getTotalFoundWords(),
      praised: record.puzzleGratificationCount,
      most: GameController.totalGratificationPerPuzzle.peek(),
      isHinted: (word) => word in record.hintWordFound,
    });
    if (!isPraised) return;
    record.puzzleGratificationCount++;
    return DailyChallengeController.getPGAnimation();
  }

  found(word: string, color: number): void {
    delete this.record.hintWordFound[word];
    GameController.removeSelectedLineColor(color, this.record);
    DailyChallengeController.addFoundWord(word);
  }

  complete(): void {
    this.screen.completion.begin();
  }
}
