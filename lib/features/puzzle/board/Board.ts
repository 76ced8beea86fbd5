import { computed, type ReadonlySignal, signal } from '@preact/signals';
import { Owner } from '../../../../platform/Owner.ts';
import { ViewKey } from '../../../../platform/ViewKey.ts';
import type { Letters } from '../../../widgets/letters/Letters.ts';
import type { BoardPuzzle } from './BoardPuzzle.ts';
import { BonusMeter } from './BonusMeter.ts';
import type { FlyingAnswer } from './FlyingAnswer.ts';
import type { FlyingBonusWord } from './FlyingBonusWord.ts';
import { HalfTurn } from './HalfTurn.ts';
import { HintAnimations } from './HintAnimations.ts';
import { puzzleLetters } from './puzzleLetters.ts';
import { StarBursts } from './StarBursts.ts';
import { sizesOf } from './sizes.ts';
import { WordLabel } from './WordLabel.ts';

/** One loaded puzzle as it is played: its letters, the words on their way, and what hints show. */
export class Board extends Owner {
  readonly sizes;
  readonly letters: Letters;
  /** The grid with its panel. */
  readonly letterMatrixKey = new ViewKey('lm_key');
  /** The boxes of each answer's letters, and that of the whole answer, in the answer area. */
  readonly answerWordKeys: Readonly<Record<string, readonly ViewKey[]>>;
  readonly answerBlockWordKeyList: readonly ViewKey[];
  /** The wheel beside an answer that brings one. */
  readonly riverRaceWheelKeys: Readonly<Record<string, ViewKey>>;

  readonly hints: HintAnimations;
  readonly label = new WordLabel(this);
  readonly halfTurn: HalfTurn;
  readonly bonusMeter: BonusMeter;

  /** The newest last. */
  readonly flyingAnswers = signal<readonly FlyingAnswer[]>([]);
  readonly flyingBonusWords = signal<readonly FlyingBonusWord[]>([]);
  readonly stars = new StarBursts();
  /** The praise that plays. */
  readonly praise = signal<string | undefined>();
  /** Also while it is about to. */
  isPraising = false;
  /** Told when the puzzle's record has changed: found words, hints. What shows the record reads this. */
  readonly changes = signal(0);
  private readonly flights: Readonly<Record<string, ReadonlySignal<FlyingAnswer | undefined>>>;

  constructor(readonly puzzle: BoardPuzzle) {
    super();
    const { rows, columns, answers, record } = puzzle;
    this.sizes = sizesOf(rows, columns);
    this.answerWordKeys = Object.fromEntries(answers.map((word) => [word, Array.from(word, () => new ViewKey())]));
    this.answerBlockWordKeyList = answers.map(() => new ViewKey());
    this.riverRaceWheelKeys = Object.fromEntries(answers.map((word) => [word, new ViewKey()]));
    this.flights = Object.fromEntries(
      answers.map((word) => [word, computed(() => this.flyingAnswers.value.find((answer) => answer.word === word))]),
    );
    this.halfTurn = new HalfTurn(this);
    this.letters = puzzleLetters(this);
    this.letters.lines.value = [...record.foundWordsLinesData];
    this.bonusMeter = new BonusMeter(this);
    this.hints = new HintAnimations(this);
  }

  /** What a line that begins in this cell looks like: an answer keeps the colour that a hint has given it. */
  colorFrom(start: number): number {
    return this.letters.marks.peek().get(start)?.color ?? this.puzzle.pickColor(start);
  }

  /** The answer's flight while it lasts. Whoever asks in an effect or a view follows it. */
  flightOf(word: string): FlyingAnswer | undefined {
    return this.flights[word]?.value;
  }
}
