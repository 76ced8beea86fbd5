import { batch } from '@preact/signals';
import * as measure from '../../../../platform/measure.ts';
import * as Positioning from '../../../core/Positioning.ts';
import * as Util from '../../../core/Util/index.ts';
import * as GameController from '../../../game/GameController/index.ts';
import * as GameUIController from '../../../game/GameUIController.ts';
import * as SoundController from '../../../game/SoundController.ts';
import * as TrackUtil from '../../../game/TrackUtil/index.ts';
import * as CustomToasterController from '../../../widgets/CustomToasterController.ts';
import { lineTo, middleOf } from '../../../widgets/letters/LetterMatrix.ts';
import * as FtueController from '../../tutorials/FtueController.ts';
import type { Board } from './Board.ts';
import { checkWord, type Meaning } from './checkWord.ts';
import { AT_REST, FlyingAnswer, LANDING } from './FlyingAnswer.ts';
import { FlyingBonusWord } from './FlyingBonusWord.ts';

/* What a word brings when the finger lifts. What must last is in the record before anything moves. */

/** What is known of a swipe when the finger lifts. */
interface SwipeEnd {
  cells: readonly number[];
  /** From 1 to 8, as `LetterMatrix.ts` counts them. */
  direction: number;
  /** Pixels for each move, with one decimal; "NaN" after a tap. */
  speed: string;
  /** All pixels and moves, as the tracking wants them. */
  summary: string;
}

export function settle(board: Board, swipe: SwipeEnd): void {
  // The letters hear once of all that changes.
  batch(() => judge(board, swipe));
}

function judge(board: Board, swipe: SwipeEnd): void {
  const { puzzle } = board;
  const meaning = checkWord(board.letters.wordOf(swipe.cells), Number(swipe.speed), puzzle);
  const [start] = swipe.cells;
  if (start !== undefined && (meaning.is === 'wrong' || meaning.is === 'short')) puzzle.failed?.(start);
  if (meaning.is === 'answer') find(board, meaning, swipe);
  else if (meaning.is === 'repeat') repeat(board, meaning, swipe);
  else if (meaning.is === 'bonus') collect(board, meaning.word, swipe);
  else if (meaning.is === 'unsure') postpone(board, meaning.word, swipe);
  else if (swipe.cells.length > 1) refuse(board, meaning.word, swipe);
  else {
    board.label.clearAfter(0);
    if (start !== undefined && puzzle.isMain) track(board, 'w_fail', meaning.word, swipe);
  }
  if (meaning.is !== 'short' && puzzle.isCompleted()) puzzle.complete();
}

/** Hints have shown all of an answer, which lies in these cells: it counts as swiped. */
export function formWord(board: Board, cells: readonly number[]): void {
  const [start = 0] = cells;
  const { direction = 0 } = lineTo(board.puzzle, start, middleOf(board.puzzle, cells.at(-1) ?? start));
  board.letters.swipe.color.value = board.colorFrom(start);
  settle(board, { cells, direction, speed: '0', summary: '' });
}

function find(board: Board, { word, isReversed, isShortened }: Meaning & { is: 'answer' }, swipe: SwipeEnd): void {
  const { puzzle, label } = board;
  const cells = isShortened ? swipe.cells.slice(0, -1) : swipe.cells;
  const hint = puzzle.hints.getHintedWords().find((hinted) => hinted.word === word);
  // From a marked cell, the swipe had the colour of a hinted answer, which may be another one.
  const isFromMark = board.letters.marks.peek().has(swipe.cells[0] ?? -1);
  const color = hint?.color ?? (isFromMark ? puzzle.pickColor(cells[0] ?? 0) : board.letters.swipe.color.peek());
  if (isShortened) {
    label.show(word, color);
    TrackUtil.sendRuntimeTracking('assist_form', word, swipe.summary);
  }
  const wasHinted = hint !== undefined;
  SoundController.playSound('valid_word.mp3');
  if (!board.isPraising) playPraise(board, puzzle.praise(word));

  const line = { start: cells[0] ?? 0, end: cells.at(-1) ?? 0, cells: [...cells], color };
  puzzle.record.foundWordsLinesData.push(line);
  GameController.saveSoon();
  puzzle.found(word, color, wasHinted);
  const flight = new FlyingAnswer(word, line, board.controller(1000), wasHinted);
  board.letters.swelling.value = [...board.letters.swelling.peek(), flight];
  board.label.follow(flight);
  // Slow phones have enough to draw with the line: the letters take off in the next frame, and the rest follows them.
  board.onceShown(() => {
    takeOff(board, flight, isReversed ? [...cells].reverse() : cells);
    board.onceShown(() => {
      board.changes.value++;
    });
  });
  puzzle.understood?.();
  track(board, 'w_form', word, swipe, isReversed);
}

function takeOff(board: Board, flight: FlyingAnswer, cells: readonly number[]): void {
  const { flyingAnswers, letters } = board;
  const { lines, swelling } = letters;
  const boxes = board.answerWordKeys[flight.word] ?? [];
  flight.from = letters.centersOf(cells);
  flight.to = boxes.map(Util.getMidPositions);
  if (boxes[0]) flight.shrunk = measure.fontSizeOf(boxes[0]) / Positioning.getValueInPixel(board.sizes.font);

  flyingAnswers.value = [...flyingAnswers.peek(), flight];
  flight.run.forward();
  board.after(AT_REST, () => {
    lines.value = [...lines.peek(), flight.line];
  });
  // What is painted goes when the line on the page is surely on the screen.
  board.after(AT_REST + 100, () => {
    swelling.value = swelling.peek().filter((other) => other !== flight);
  });
  board.after(LANDING, () => {
    flight.hasLanded.value = true;
    if (flight.landing) board.stars.burst(flight.landing);
  });
  board.after(1600, () => {
    flyingAnswers.value = flyingAnswers.peek().filter((other) => other !== flight);
  });
}

function playPraise(board: Board, name: string | undefined): void {
  if (!name) return;
  board.isPraising = true;
  board.after(500, () => {
    board.praise.value = name;
  });
  board.after(2000, () => {
    board.praise.value = undefined;
    board.isPraising = false;
  });
}

function collect(board: Board, word: string, swipe: SwipeEnd): void {
  const { puzzle, bonusMeter } = board;
  GameController.puzzleData.showBonusWordButton = true;
  board.changes.value++;
  if (GameController.isBwLevelComplete()) {
    CustomToasterController.showToaster('Claim bonus word reward');
    bonusMeter.dot.play(GameUIController.getDotNotifPulseAniamation());
    refuse(board, word, swipe);
    return;
  }
  SoundController.playSound('bonus_word.mp3');
  puzzle.record.bonusWordsFound.push(word);
  puzzle.record.bonusWordsFoundLevel.push(word);
  GameController.updateBwCurrentProgress(word.length);
  flyToButton(board, word, swipe.cells);
  puzzle.understood?.();
  track(board, 'w_bonus', word, swipe);
}

/** The word counts as soon as it is known to be one. If it isn't, the player has long gone on, and hears nothing of it. */
function postpone(board: Board, word: string, swipe: SwipeEnd): void {
  const { puzzle } = board;
  board.label.clearAfter(850);
  const stop = board.effect(() => {
    const isBonus = puzzle.isBonusWord(word);
    if (isBonus === undefined) return;
    queueMicrotask(() => {
      stop();
      if (isBonus && !puzzle.record.bonusWordsFound.includes(word)) settle(board, swipe);
    });
  });
}

function flyToButton(board: Board, word: string, cells: readonly number[]): void {
  const { flyingBonusWords, puzzle } = board;
  const button = Util.getMidPositions(GameUIController.bonusWordsIcon);
  const flight = new FlyingBonusWord(word, board.controller(1000), board.letters.centersOf(cells), button);
  flyingBonusWords.value = [...flyingBonusWords.peek(), flight];
  flight.run.forward();
  board.label.clearAfter(2000);
  board.after(600, () => board.stars.burst(button));
  board.after(1200, () => board.bonusMeter.fill());
  board.after(2000, () => {
    flyingBonusWords.value = flyingBonusWords.peek().filter((other) => other !== flight);
    if (!puzzle.isCompleted() && FtueController.checkAndSetFtueToBeShown()) FtueController.triggerFtue(puzzle.route);
  });
}

function repeat(board: Board, { word, isBonus, isShortened }: Meaning & { is: 'repeat' }, swipe: SwipeEnd): void {
  if (isShortened) TrackUtil.sendRuntimeTracking('assist_already_form', word, swipe.summary);
  SoundController.playSound('already_found_bonus_word.mp3');
  board.label.shake();
  board.label.clearAfter(600);
  board.puzzle.understood?.();
  if (isBonus) CustomToasterController.showToaster('You have already collected this word!');
  track(board, isBonus ? 'w_bonus_already_form' : 'w_already_form', word, swipe);
}

function refuse(board: Board, word: string, swipe: SwipeEnd): void {
  SoundController.playSound('invalid_word.mp3');
  board.label.shake();
  board.label.clearAfter(850);
  track(board, 'w_fail', word, swipe);
}

function track(board: Board, action: string, word: string, { direction, speed }: SwipeEnd, isReversed = false): void {
  const isTurned = board.halfTurn.isTurned();
  // As the player has seen it.
  const seen = isTurned ? ((direction + 3) % 8) + 1 : direction;
  const flags = [isReversed, isTurned].map((is) => (is ? 'Y' : 'N'));
  TrackUtil.sendPuzzleTracking(action, word, String(seen), [...flags, speed].join('_'));
}
