import { signal } from '@preact/signals';
import { Owner } from '../../../../platform/Owner.ts';
import { ViewKey } from '../../../../platform/ViewKey.ts';
import * as FtueController from '../../../controller/FtueController.ts';
import * as GameController from '../../../controller/GameController/index.ts';
import * as RiverRace from '../../../events/riverRace/controller/RiverRace.ts';
import { Board } from '../../common/board/Board.ts';
import { GameScreenAnimations } from './GameScreenAnimations.ts';

/** The puzzle screen that is open, if there is one. */
export const gameScreenState = signal<GameScreenState | undefined>();

/** One visit to the puzzle screen. */
export class GameScreenState extends Owner {
  readonly animations = new GameScreenAnimations(this);
  /** Another one when a restored progress takes the puzzle's place. */
  readonly board = signal(new Board(mainPuzzle()));

  /** Not while the screen comes or goes, the grid turns or a hint plays. */
  readonly allowScreenTouch = signal(false);
  /** Whether back button and store fade with the rest when the screen comes or goes. */
  readonly animateStoreAndBackBtn = signal(true);
  /** The solved puzzle is handed over to the outro. */
  readonly showOutro = signal(false);
  readonly showProgressRestoreScreen = signal(false);
  /** Popups and tutorials may come by themselves. */
  readonly isLoadPuzzleAnimationDone = signal(false);
  readonly showRiverRaceUI = signal(RiverRace.shouldShowEventsUiOnPuzzleScreen());
  readonly wisdomTournamentPuzzleScore = signal(0);
  readonly riverRacePuzzleScore = signal(0);

  /** The grid with its panel. */
  readonly letterMatrixKey = new ViewKey('lm_key');
  readonly riverRaceScoreHolderWheelKey = new ViewKey('rrHolder_key');
  readonly riverRaceWheelKeys: Readonly<Record<string, ViewKey>> = {};

  constructor() {
    super();
    gameScreenState.value = this;
    this.own(() => {
      if (gameScreenState.peek() === this) gameScreenState.value = undefined;
    });
  }

  /** Loads the puzzle anew while the screen stays. */
  initPuzzle(): void {}

  /** The screen's content fades out, with or without the lines of the found words. */
  leave(_showsLines: boolean): void {}

  /** Marks the puzzle as solved and hands it over to the outro. */
  completePuzzleFlow(_delay: number, _puzzleTime: number): void {}
}

/** What each part of the screen is drawn from. */
export interface Shown {
  screen: GameScreenState;
  board: Board;
}

function mainPuzzle() {
  return {
    letters: GameController.letters.peek(),
    rows: GameController.rows.peek(),
    columns: GameController.cols.peek(),
    answers: GameController.answerWords.peek(),
    isCoreLoop: GameController.isPuzzleEligibleForCoreLoopChanges.peek(),
  };
}

// For those who don't know whether the screen is open. When it isn't, they change nothing.

/** The outro plays on the solved puzzle. */
export function isOutroShown(): boolean {
  return gameScreenState.value?.showOutro.value ?? false;
}

/** Nothing lies over the puzzle: no outro, no tutorial. */
export function isPuzzleScreenVisible(): boolean {
  return gameScreenState.value !== undefined && !isOutroShown() && !FtueController.showFtueOnScreen.value;
}

export function setAllowScreenTouch(isAllowed: boolean): void {
  const screen = gameScreenState.peek();
  if (screen) screen.allowScreenTouch.value = isAllowed;
}

/** The race is over, and doesn't come back on this screen. */
export function setShowRiverRaceUI(): void {
  const screen = gameScreenState.peek();
  if (screen) screen.showRiverRaceUI.value = false;
}

/** The puzzle's record has changed, or what the screen shows beside it: prices, hints held, scores. */
export function refreshGameScreen(): void {
  const board = gameScreenState.peek()?.board.peek();
  if (board) board.changes.value++;
}
