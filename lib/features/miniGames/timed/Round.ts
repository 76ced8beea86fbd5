import { batch, computed, signal } from '@preact/signals';
import type { Stop } from '../../../../platform/clock.ts';
import { Owner } from '../../../../platform/Owner.ts';
import * as GameController from '../../../game/GameController/index.ts';
import * as SoundController from '../../../game/SoundController.ts';
import { Countdown } from '../../../widgets/Countdown.ts';
import { FormedWord } from '../common/FormedWord.ts';
import type { LetterPicker } from '../common/LetterPicker.ts';
import { LetterPlate } from '../common/LetterPlate.ts';
import { LetterBlock } from './LetterBlock.ts';
import { Outro } from './Outro.ts';
import { SearchGrid } from './SearchGrid.ts';
import type { TimedGame } from './TimedGame.ts';

type Phase = 'intro' | 'playing' | 'timeUp' | 'outro';

/** In ms. Three, two and one stand for 700 each, after all else has come in. */
const INTRO = 3600;
/** How long the player reads that the time is up. */
const TIME_UP = 800;

/** What a word is that the finger has picked. */
export type Verdict = 'found' | 'repeated' | 'wrong' | 'nothing';

/** A round from its intro to its results. Its timers end with it, so that one that was left tells nobody of a result. */
export class Round extends Owner {
  readonly phase = signal<Phase>('intro');
  readonly intro = this.controller(INTRO);
  readonly found = signal<readonly string[]>([]);
  readonly score = signal(0);
  /** In seconds. */
  readonly timeLeft;
  readonly formed;
  readonly board: SearchGrid | LetterPlate | LetterBlock;
  readonly outro = signal<Outro | undefined>();

  private readonly countdown = signal<Countdown | undefined>();
  private longestWord = 0;
  private invalidWords = 0;
  /** In seconds since the round began. */
  private handShownAt = 0;
  private stopHand: Stop | undefined;

  constructor(readonly game: TimedGame) {
    super();
    const { eventTime } = game.config;
    this.timeLeft = computed(() => this.countdown.value?.time.value ?? eventTime);
    this.formed = new FormedWord(this, ...game.rules.shake);
    this.board = this.layOut();
    game.sendTracking('dialog', 'miniEvents_intro', 'view', 'miniEvents_screen');
    this.intro.forward().then(() => this.begin());
  }

  private layOut() {
    const { name, letters } = this.game;
    const touched = () => this.hideHand();
    if (name === 'WordSearch') {
      const picked = (word: string, cells: readonly number[]) => grid.settle(cells, this.judge(word, cells));
      const grid: SearchGrid = new SearchGrid(this, letters, { touched, picked });
      return grid;
    }
    const picked = (word: string, tiles: readonly number[]) => void this.judge(word, tiles);
    const picking = { touched, picked, formed: (word: string) => this.formed.show(word) };
    return name === 'Boggle' ? new LetterBlock(this, letters, picking) : new LetterPlate(this, letters, picking);
  }

  /** What a finger picks from, and a hand. */
  get letters(): SearchGrid | LetterPicker {
    return this.board instanceof SearchGrid ? this.board : this.board.picker;
  }

  /** When the intro is over, or the player can't wait. */
  begin(): void {
    if (this.phase.peek() !== 'intro') return;
    const { game } = this;
    this.intro.stop();
    const countdown = new Countdown({
      eventStarted: true,
      timeAtStart: game.config.eventTime,
      finishCallback: () => this.endInTime(),
    });
    this.own(() => countdown.dispose());
    batch(() => {
      this.phase.value = 'playing';
      this.countdown.value = countdown;
    });
    game.sendTracking('puzzle', 'view', `${game.getCurrentPuzzleLevel()}`, 'miniEvents_screen');
    this.effect(() => this.helpNewPlayers(game.config.eventTime - this.timeLeft.value));
  }

  /** Reports the result, once. */
  complete(): void {
    if (this.phase.peek() !== 'playing') return;
    this.countdown.peek()?.dispose();
    this.hideHand();
    batch(() => {
      this.phase.value = 'timeUp';
      this.letters.reset();
      this.formed.show('');
    });
    this.game.completePuzzle({
      score: this.score.peek(),
      wordsSolved: this.found.peek().length,
      longestWordFound: this.longestWord,
      invalidWordsCount: this.invalidWords,
    });
  }

  private endInTime(): void {
    this.complete();
    this.after(TIME_UP, () => {
      batch(() => {
        this.phase.value = 'outro';
        this.outro.value = new Outro(this);
      });
    });
  }

  private judge(word: string, tiles: readonly number[]): Verdict {
    const { game, found, formed } = this;
    if (this.phase.peek() !== 'playing' || word.length < game.rules.shortestWord) {
      formed.show('');
      return 'nothing';
    }
    if (found.peek().includes(word)) {
      SoundController.playSound('already_found_bonus_word.mp3');
      formed.refuse({ text: 'Word already found!', repeated: word });
      return 'repeated';
    }
    if (!game.possibleWords.has(word)) {
      SoundController.playSound('invalid_word.mp3');
      formed.refuse({ text: 'Invalid word' });
      this.invalidWords += 1;
      this.track('wrong_w_made', `0,${word}`);
      return 'wrong';
    }
    const points = tiles.reduce((sum, tile) => sum + game.rules.pointsOf(game.letters[tile] ?? ''), 0);
    SoundController.playSound('valid_word.mp3');
    formed.praise(points);
    found.value = [...found.peek(), word];
    this.score.value += points;
    this.longestWord = Math.max(this.longestWord, word.length);
    this.track('w_made', `${points},${word}`);
    return 'found';
  }

  /** The letters change their places. */
  shuffle(): void {
    this.hideHand();
    if (!(this.board instanceof SearchGrid)) this.board.shuffleLetters();
    this.track('shuffle', '');
  }

  private track(order: string, genus: string): void {
    const progress = [this.score, this.timeLeft, this.found.peek().length].join('_');
    this.game.sendTracking('puzzle', order, progress, genus);
  }

  /** In the first puzzle, a hand shows a word for as long as nobody has found one. */
  private helpNewPlayers(second: number): void {
    const { game, found } = this;
    const isDue = second > this.handShownAt + game.config.ftuePlayDelay;
    if (this.stopHand || !isDue || found.peek().length > 0 || !game.isFtueAllowed()) return;
    // It would take the letters from a finger that is on them. It waits for a later second.
    if (GameController.isTouchActive.peek()) return;
    game.sendTracking('puzzle', 'miniEvents_ftue1', 'view', 'miniEvents_screen');
    this.showHand();
  }

  private showHand(): void {
    const { game, letters } = this;
    const tiles = game.rules.shownWord
      .map((letter) => (typeof letter === 'number' ? letter : letters.letters.indexOf(letter)))
      .filter((tile) => tile in letters.letters);
    let shown = 0;
    this.stopHand = this.every(game.rules.handPace, () => {
      shown = (shown + 1) % (tiles.length + 1);
      if (shown > 0) letters.show(tiles.slice(0, shown));
      else letters.reset();
    });
  }

  private hideHand(): void {
    if (!this.stopHand) return;
    this.stopHand();
    this.stopHand = undefined;
    this.handShownAt = this.game.config.eventTime - this.timeLeft.peek();
    this.letters.reset();
  }
}
