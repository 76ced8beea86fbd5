import * as GameEconomy from '../../../core/GameEconomy/index.ts';
import * as ColorsData from '../../../game/ColorsData.ts';
import * as GameController from '../../../game/GameController/index.ts';
import * as HiddenWordsController from '../../../game/HiddenWordsController.ts';
import * as TrackUtil from '../../../game/TrackUtil/index.ts';
import * as WisdomTournament from '../../leaderboard/WisdomTournament.ts';
import * as RiverRace from '../../riverRace/RiverRace.ts';
import * as FirstPuzzle from '../../tutorials/FirstPuzzle.ts';
import * as FtueController from '../../tutorials/FtueController.ts';
import * as FtueV2Logic from '../../tutorials/FtueV2Logic.ts';
import * as UXNudgesController from '../../tutorials/UXNudgesController/index.ts';
import type { BoardPuzzle } from '../board/BoardPuzzle.ts';
import * as HintLogic from '../HintLogic/index.ts';
import * as PuzzleGratificationLogic from '../PuzzleGratificationLogic.ts';
import type { GameScreenState } from './GameScreenState.ts';

/** The main puzzle as a board plays it: its answers count for tournament, race and rewards too. */
export class MainPuzzle implements BoardPuzzle {
  readonly route = '/GameScreen';
  readonly isMain = true;
  readonly letters = GameController.letters.peek();
  readonly rows = GameController.rows.peek();
  readonly columns = GameController.cols.peek();
  readonly answers = GameController.answerWords.peek();
  readonly isCoreLoop = GameController.isPuzzleEligibleForCoreLoopChanges.peek();
  readonly record = GameController.puzzleData;
  readonly hints = HintLogic.getMainPuzzle();

  constructor(private readonly screen: GameScreenState) {}

  readonly isCompleted = GameController.isPuzzleCompleted;
  readonly isBonusWord = GameController.isBonusWord;

  canSwipe(): boolean {
    return this.screen.isTouchable.peek();
  }

  touched(isDown: boolean): void {
    if (isDown) FtueV2Logic.hideSecondWordNudge();
    else FtueV2Logic.showSecondWordNudge();
  }

  guidedCells(): readonly number[] | undefined {
    return FtueController.showFtueOnScreen.peek() ? FirstPuzzle.getGuidedWord()?.cells : undefined;
  }

  pickColor(start: number): number {
    // Also where it isn't used, it is passed over next time.
    const next = GameController.getNextLineColorIndex();
    return FirstPuzzle.getLineColor(start) ?? next;
  }

  praise(word: string): string | undefined {
    if (!PuzzleGratificationLogic.showGratificationBasedOnVariant(word)) return;
    GameController.markPuzzleGratificationPlay();
    return ColorsData.getPraise(GameController.currentColorTheme.peek());
  }

  found(word: string, color: number, wasHinted: boolean): void {
    if (FtueController.isFirstPuzzleFtueToBePlayed()) FtueController.hideFtue(false);
    FtueV2Logic.resetConditions();
    this.screen.animations.wordNudgeAnimationController.reset();
    GameController.removeWordInHintWordFound(word);
    GameController.removeSelectedLineColor(color);
    GameController.addFoundWord(word);
    this.countForTournament();
    this.payHiddenWord(word, wasHinted);
    this.collectWheel(word);
  }

  failed(start: number): void {
    UXNudgesController.checkAndPlayWrongWordNudge(start);
    FtueV2Logic.incrementWrongWordFormed();
  }

  understood(): void {
    UXNudgesController.wrongWordCounter.value = 0;
  }

  complete(): void {
    this.screen.completion.begin();
  }

  private countForTournament(): void {
    const { screen } = this;
    GameController.updateCurrentLevelWisdomScore(1);
    WisdomTournament.increaseCurrentPuzzleScore(1);
    screen.after(1000, () => {
      screen.animations.wisdomScoreHolderAnimationController.forward(0);
      screen.wisdomTournamentPuzzleScore.value = WisdomTournament.getCurrentPuzzleScore();
    });
  }

  private payHiddenWord(word: string, wasHinted: boolean): void {
    if (this.isCoreLoop || !GameController.isHiddenWord(word)) return;
    const { isBlank } = HiddenWordsController;
    const coins = HiddenWordsController.getRewardValue(word, isBlank);
    const terms = `${GameEconomy.cash.peek()}_${HiddenWordsController.getRewardPercent()}`;
    TrackUtil.sendRuntimeTracking('hidden_word_form', word, String(word.length), terms);
    // No coin flies into a full wallet.
    if (!isBlank && !GameEconomy.addCash(coins, 'hidden_words')) return;
    this.screen.rewards.show({ is: 'coins', word, coins, isBlank, wasHinted });
  }

  private collectWheel(word: string): void {
    const { rewards, showRiverRaceUI, animations, riverRacePuzzleScore } = this.screen;
    if (!showRiverRaceUI.peek() || !RiverRace.isRiverRaceWord(word)) return;
    RiverRace.increaseWheelCollectedScore();
    rewards.show({ is: 'wheel', word }, () => {
      animations.riverRaceScoreHolderAnimationController.forward(0);
      riverRacePuzzleScore.value = RiverRace.getPuzzleScore();
    });
  }
}
