import { type Signal, signal } from '@preact/signals';
import * as measure from '../../../../platform/measure.ts';
import type { Point } from '../../../../platform/motion/tweens.ts';
import { Owner } from '../../../../platform/Owner.ts';
import { ViewKey } from '../../../../platform/ViewKey.ts';
import * as CustomToasterController from '../../../controller/CustomToasterController.ts';
import * as GameController from '../../../controller/GameController/index.ts';
import * as GameUIController from '../../../controller/GameUIController/index.ts';
import * as SoundController from '../../../controller/SoundController.ts';
import { lineTo, middleOf } from '../../../coreQV/minigames/common/LetterMatrix.ts';
import * as Positioning from '../../../coreQV/supplemental/Positioning.ts';
import * as TrackUtil from '../../../TrackUtil.ts';
import { HintAnimations } from '../../screens/gameScreen/HintAnimations.ts';
import type { BoardPuzzle } from './BoardPuzzle.ts';
import { BonusMeter } from './BonusMeter.ts';
import { Cell } from './Cell.ts';
import { checkWord, type Meaning } from './checkWord.ts';
import { FlyingAnswer, LANDING } from './FlyingAnswer.ts';
import { FlyingBonusWord } from './FlyingBonusWord.ts';
import { HalfTurn } from './HalfTurn.ts';
import { Swipe, type SwipeEnd } from './Swipe.ts';
import { sizesOf } from './sizes.ts';
import { WordLabel } from './WordLabel.ts';

/** Where a hint has shown that an answer begins. */
export interface HintMark {
  word: string;
  /** Of the eight line colours. */
  color: number;
  /** How far the mark has appeared; without it, wholly. At 0 the grid doesn't show it, and a line from there takes its colour all the same. */
  opacity?: () => number;
}

/** The line on a found word. */
export interface FoundLine {
  start: number;
  end: number;
  cells: readonly number[];
  color: number;
  /** While its letters fly. */
  flight?: FlyingAnswer;
}

/**
 * One loaded puzzle as it is played: its letters, the finger on them, and the words on their way. Cells are counted as
 * the content counts them, however the grid is turned.
 */
export class Board extends Owner {
  readonly sizes;
  readonly cells: readonly Cell[];
  /** The square of all letters. */
  readonly lettersKey = new ViewKey();
  /** The boxes of each answer's letters, and that of the whole answer, in the answer area. */
  readonly answerWordKeys: Readonly<Record<string, readonly ViewKey[]>>;
  readonly answerBlockWordKeyList: readonly ViewKey[];
  /** The wheel beside an answer that brings one. */
  readonly riverRaceWheelKeys: Readonly<Record<string, ViewKey>>;

  readonly hints: HintAnimations;
  readonly swipe = new Swipe(this);
  readonly label = new WordLabel(this);
  readonly halfTurn: HalfTurn;
  readonly bonusMeter: BonusMeter;

  /** On the found words. */
  readonly lines: Signal<readonly FoundLine[]>;
  /** By cell. */
  readonly hintMarks = signal<ReadonlyMap<number, HintMark>>(new Map());
  /** Letters that the wind has taken or faded, by cell, with their opacity. */
  readonly fadedLetters = signal<ReadonlyMap<number, () => number>>(new Map());
  /** The newest last. */
  readonly flyingAnswers = signal<readonly FlyingAnswer[]>([]);
  readonly flyingBonusWords = signal<readonly FlyingBonusWord[]>([]);
  /** The praise that plays. */
  readonly praise = signal<string | undefined>();
  private isPraising = false;
  /** Told when the puzzle's record has changed: found words, hints. What shows the record reads this. */
  readonly changes = signal(0);

  constructor(readonly puzzle: BoardPuzzle) {
    super();
    const { letters, rows, columns, answers, record } = puzzle;
    this.sizes = sizesOf(rows, columns);
    this.cells = letters.map((letter, i) => new Cell(this, letter, i));
    this.answerWordKeys = Object.fromEntries(answers.map((word) => [word, Array.from(word, () => new ViewKey())]));
    this.answerBlockWordKeyList = answers.map(() => new ViewKey());
    this.riverRaceWheelKeys = Object.fromEntries(answers.map((word) => [word, new ViewKey()]));
    this.lines = signal([...record.foundWordsLinesData]);
    this.halfTurn = new HalfTurn(this);
    this.bonusMeter = new BonusMeter(this);
    this.hints = new HintAnimations(this);
  }

  wordOf(cells: readonly number[]): string {
    return cells.map((cell) => this.cells[cell]?.letter).join('');
  }

  /** Where the middles of these cells are on the screen. */
  centersOf(cells: readonly number[]): Point[] {
    const { rows, columns } = this.puzzle;
    const center = measure.centerOf(this.lettersKey);
    const side = Positioning.getValueInPixel(this.sizes.cell) * (this.halfTurn.isTurned() ? -1 : 1);
    return cells.map((cell) => {
      const { x, y } = middleOf(this.puzzle, cell);
      return { x: center.x + (x - columns / 2) * side, y: center.y + (y - rows / 2) * side };
    });
  }

  /** What a line that begins in this cell looks like: an answer keeps the colour that a hint has given it. */
  colorFrom(start: number): number {
    return this.hintMarks.peek().get(start)?.color ?? this.puzzle.pickColor(start);
  }

  /** The answer's flight while it lasts. Whoever asks in an effect or a view follows it. */
  flightOf(word: string): FlyingAnswer | undefined {
    return this.flyingAnswers.value.find((answer) => answer.word === word);
  }

  /** Hints have shown all of an answer, which lies in these cells: it counts as swiped. */
  formWord(cells: readonly number[]): void {
    const [start = 0] = cells;
    const { direction } = lineTo(this.puzzle, start, middleOf(this.puzzle, cells.at(-1) ?? start));
    this.swipe.color.value = this.colorFrom(start);
    this.swiped({ cells, direction, speed: '0', summary: '' });
  }

  swiped(swipe: SwipeEnd): void {
    const meaning = checkWord(this.wordOf(swipe.cells), Number(swipe.speed), this.puzzle);
    const { is, word } = meaning;
    const [start] = swipe.cells;
    if (is !== 'wrong' && is !== 'short') this.puzzle.understood();
    else if (start !== undefined) this.puzzle.failed(start);
    if (is === 'short') {
      if (word.length === 2) this.refuse(swipe, word);
      else {
        this.label.clearAfter(0);
        if (word) this.track('w_fail', word, swipe);
      }
      return;
    }
    if (meaning.is === 'answer') this.find(meaning, swipe);
    else if (meaning.is === 'repeat') this.repeat(meaning, swipe);
    else if (is === 'bonus') this.collect(swipe, word);
    else this.refuse(swipe, word);
    this.puzzle.checked();
  }

  private find({ word, isReversed, isShortened }: Meaning & { is: 'answer' }, swipe: SwipeEnd): void {
    if (isShortened) this.puzzle.trackRuntime('assist_form', word, swipe.summary);
    const cells = isShortened ? swipe.cells.slice(0, -1) : swipe.cells;
    const inOrder = isReversed ? [...cells].reverse() : cells;
    const color = this.swipe.color.peek();
    const wasHinted = this.puzzle.hints.getHintedWords().some((hinted) => hinted.word === word);
    SoundController.playSound('valid_word.mp3');
    if (!this.isPraising) this.playPraise(this.puzzle.praise(word));

    const line = { start: cells[0] ?? 0, end: cells.at(-1) ?? 0, cells: [...cells], color };
    this.puzzle.record.foundWordsLinesData.push(line);
    this.puzzle.found(word, color);
    const flight = this.fly(word, inOrder, wasHinted);
    this.lines.value = [...this.lines.peek(), { ...line, flight }];
    this.changes.value++;
    this.track('w_form', word, swipe, isReversed);
  }

  private fly(word: string, cells: readonly number[], wasHinted: boolean): FlyingAnswer {
    const flight = new FlyingAnswer({
      word,
      run: this.controller(1000),
      from: this.centersOf(cells),
      to: (this.answerWordKeys[word] ?? []).map(measure.centerOf),
      wasHinted,
    });
    const letters = cells.flatMap((cell) => this.cells[cell] ?? []);
    for (const letter of letters) letter.flight.value = flight;
    this.flyingAnswers.value = [...this.flyingAnswers.peek(), flight];
    this.label.follow(flight);
    flight.run.forward();
    this.after(LANDING, () => {
      flight.hasStars.value = true;
    });
    this.after(1600, () => {
      this.flyingAnswers.value = this.flyingAnswers.peek().filter((other) => other !== flight);
      for (const letter of letters) if (letter.flight.peek() === flight) letter.flight.value = undefined;
    });
    return flight;
  }

  private playPraise(name: string | undefined): void {
    if (!name) return;
    this.isPraising = true;
    this.after(500, () => {
      this.praise.value = name;
    });
    this.after(2000, () => {
      this.praise.value = undefined;
      this.isPraising = false;
    });
  }

  private collect(swipe: SwipeEnd, word: string): void {
    const { record } = this.puzzle;
    GameController.puzzleData.showBonusWordButton = true;
    this.changes.value++;
    if (GameController.isBwLevelComplete()) {
      CustomToasterController.showToaster('Claim bonus word reward');
      this.bonusMeter.dot.play(GameUIController.getDotNotifPulseAniamation());
      this.refuse(swipe, word);
      return;
    }
    SoundController.playSound('bonus_word.mp3');
    record.bonusWordsFound.push(word);
    record.bonusWordsFoundLevel.push(word);
    this.bonusMeter.count(word.length);
    this.flyToButton(word, swipe.cells);
    this.track('w_bonus', word, swipe);
  }

  private flyToButton(word: string, cells: readonly number[]): void {
    const target = measure.centerOf(GameUIController.bonusWordsIcon);
    const flight = new FlyingBonusWord(word, this.controller(1000), this.centersOf(cells), target);
    this.flyingBonusWords.value = [...this.flyingBonusWords.peek(), flight];
    flight.run.forward();
    this.label.clearAfter(2000);
    this.after(600, () => {
      flight.hasStars.value = true;
    });
    this.after(1200, () => this.bonusMeter.fill());
    this.after(2000, () => {
      this.flyingBonusWords.value = this.flyingBonusWords.peek().filter((other) => other !== flight);
      this.puzzle.bonusWordLanded();
    });
  }

  private repeat({ word, isBonus, isShortened }: Meaning & { is: 'repeat' }, swipe: SwipeEnd): void {
    if (isShortened) this.puzzle.trackRuntime('assist_already_form', word, swipe.summary);
    SoundController.playSound('already_found_bonus_word.mp3');
    this.label.shake();
    this.label.clearAfter(600);
    if (isBonus) CustomToasterController.showToaster('You have already collected this word!');
    this.track(isBonus ? 'w_bonus_already_form' : 'w_already_form', word, swipe);
  }

  private refuse(swipe: SwipeEnd, word: string): void {
    SoundController.playSound('invalid_word.mp3');
    this.label.shake();
    this.label.clearAfter(850);
    this.track('w_fail', word, swipe);
  }

  private track(action: string, word: string, { direction, speed }: SwipeEnd, isReversed = false): void {
    const isTurned = this.halfTurn.isTurned();
    // As the player has seen it.
    const seen = isTurned ? ((direction + 3) % 8) + 1 : direction;
    const flags = [isReversed, isTurned].map((is) => (is ? 'Y' : 'N'));
    TrackUtil.sendPuzzleTracking(action, word, String(seen), [...flags, speed].join('_'));
  }
}
