import { type Signal, signal } from '@preact/signals';
import type { AnimationController } from '../../../../platform/motion/AnimationController.ts';
import { passing } from '../../../../platform/motion/passing.ts';
import * as GameController from '../../../game/GameController/index.ts';
import type { Mark } from '../../../widgets/letters/Letters.ts';
import type { HintedLetter, HintStage, Rhythm } from '../HintLogic/index.ts';
import type { Board } from './Board.ts';
import { Gust } from './Gust.ts';
import { formWord } from './outcomes.ts';
import { ShownLetter } from './ShownLetter.ts';

const light = passing({ 0: 0, 400: 1, 1000: 0 });

/** What hints move on a board. */
export class HintAnimations implements HintStage {
  /** Those that the running hint shows. */
  readonly letters = signal<readonly ShownLetter[]>([]);
  /** The wind, while it blows. */
  readonly gust = signal<Gust | undefined>();
  readonly puzzle;
  readonly isMain;
  private readonly run: AnimationController;

  constructor(private readonly board: Board) {
    this.puzzle = board.puzzle.hints;
    this.isMain = board.puzzle.isMain;
    this.run = board.controller(1000);
    board.effect(() => this.mark());
    board.effect(() => this.fade());
  }

  isPlaying(): boolean {
    return this.letters.value.length > 0 || this.gust.value !== undefined;
  }

  refresh(): void {
    this.board.changes.value++;
  }

  showLetters(hinted: readonly HintedLetter[], rhythm: Rhythm): void {
    const { board, run } = this;
    const letters = hinted.map((letter, i) => new ShownLetter(letter, run, rhythm, i));
    this.letters.value = letters;
    run.duration = Math.max(...letters.map(({ times }) => times.end));
    run.forward(0);
    for (const letter of letters) {
      const { times, hinted } = letter;
      board.after(times.sparks, () => {
        letter.hasSparks.value = true;
      });
      board.after(times.end, () => {
        letter.hasSparks.value = false;
        if (letter === letters.at(-1)) this.end();
        if (hinted.wholeWord) formWord(board, hinted.wholeWord);
      });
    }
  }

  blowAway(flying: readonly number[], fading: readonly number[]): void {
    this.gust.value = new Gust(this.board, flying, fading);
    this.board.after(2500, () => this.end());
  }

  /** Only now the player can go on: an offer for a pause in playing would cover what the hint has just shown. */
  private end(): void {
    this.letters.value = [];
    this.gust.value = undefined;
    GameController.setLastGameActionTime();
  }

  /** The letter of a word that is just being shown. */
  letterOf(word: string, index?: number): ShownLetter | undefined {
    return this.letters.value.find(({ hinted }) => hinted.word === word && hinted.letter === index);
  }

  /** The answer area lights up. */
  flash(): number {
    return light(this.run.ms);
  }

  /** The wind sways the grid: how far to the right, in widths of the grid. */
  gridSway(): number {
    return this.gust.value?.gridSway() ?? 0;
  }

  private mark(): void {
    const { changes, letters } = this.board;
    changes.value;
    const marks = this.puzzle.getHintedWords().map(({ word, cell, color }): [number, Mark] => {
      const first = this.letterOf(word, 0) ?? this.letterOf(word);
      const opacity = this.puzzle.showsHintsOnGrid() ? first && (() => first.opacity()) : () => 0;
      // A line from there takes the word's colour even where the grid shows no mark.
      return [cell, { color, opacity }];
    });
    fill(letters.marks, marks);
  }

  private fade(): void {
    const { changes, letters } = this.board;
    changes.value;
    const gust = this.gust.value;
    const gone = this.puzzle.record.windHintDummyLetterPos;
    fill(
      letters.faded,
      gone.map((cell) => [cell, () => gust?.opacityOf(cell) ?? 0.2]),
    );
  }
}

/** All letters ask for theirs when there are others: with every found word, unless there was none and is none. */
function fill<T>(signal: Signal<ReadonlyMap<number, T>>, entries: [number, T][]): void {
  if (entries.length > 0 || signal.peek().size > 0) signal.value = new Map(entries);
}
