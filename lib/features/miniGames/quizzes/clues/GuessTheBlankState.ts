import { type Signal, signal } from '@preact/signals';
import * as navigation from '../../../../../platform/navigation/index.ts';
import { Owner } from '../../../../../platform/Owner.ts';
import * as Util from '../../../../core/Util/index.ts';
import * as SoundController from '../../../../game/SoundController.ts';
import { FormedWord } from '../../common/FormedWord.ts';
import { LetterPlate } from '../../common/LetterPlate.ts';
import { clues } from '../Quiz.ts';

/** In ms, until the next clue comes. */
const JUDGING = 600;

/** One clue after the other, for as long as the player likes. Each takes one guess. */
export class GuessTheBlankState extends Owner {
  /** Another one for each clue. */
  readonly plate: Signal<LetterPlate>;
  readonly formed = new FormedWord(this, 6, 120);
  /** The answer stands in its boxes. */
  readonly isCorrectWord = signal(false);
  /** The next clue is about to come. */
  readonly isJudging = signal(false);

  constructor() {
    super();
    this.plate = signal(this.layLetters());
    this.own(navigation.onBack(() => this.goBack()));
  }

  private layLetters(): LetterPlate {
    return new LetterPlate(this, clues.puzzle?.puzzle ?? [], {
      formed: (word) => this.formed.show(word),
      picked: (word) => this.checkForWordFormed(word),
    });
  }

  private checkForWordFormed(word: string): void {
    if (this.isJudging.peek()) return;
    // The finger has only touched a letter, or none.
    if (word.length < 2) {
      this.formed.show('');
      return;
    }
    this.isJudging.value = true;
    const isRight = word === clues.puzzle?.puzzleWord;
    SoundController.playSound(isRight ? 'valid_word.mp3' : 'invalid_word.mp3');
    this.isCorrectWord.value = isRight;
    if (isRight) this.formed.praise();
    else this.formed.refuse({ text: 'Invalid word' });
    clues.completePuzzle();
    this.after(JUDGING, () => this.showNext());
  }

  private showNext(): void {
    clues.loadPuzzle();
    this.isCorrectWord.value = false;
    this.plate.value = this.layLetters();
    this.isJudging.value = false;
  }

  readonly goBack = (): void => Util.closeApp();
}
