import { batch, computed, signal } from '@preact/signals';
import * as navigation from '../../../../../platform/navigation/index.ts';
import { Owner } from '../../../../../platform/Owner.ts';
import * as Util from '../../../../core/Util/index.ts';
import * as SoundController from '../../../../game/SoundController.ts';
import * as BasePopup from '../../../../widgets/popups/BasePopup.ts';
import { askToLeave } from '../../common/exitQuestion.ts';
import { spelling } from '../Quiz.ts';
import * as ladder from './ladder.ts';

/** So many right answers end a game well. */
const PUZZLES = 5;

interface Choice {
  readonly word: string;
  readonly look: 'open' | 'right' | 'wrong';
}

/** One game: words that are to be found among their misspellings, each before its time is up. */
export class VirezOdaruvHomeState extends Owner {
  readonly choices = signal<readonly Choice[]>([]);
  /** The player's answer to the puzzle. */
  readonly selectedChoice = signal('');
  /** What they hear of it. Before, the instruction stands in its place. */
  readonly feedback = signal('');
  readonly score = signal(ladder.getScore());
  /** How many rungs of the ladder they have climbed. */
  readonly rung = signal(ladder.getRung());

  readonly isBoardShown = signal(false);
  readonly areChoicesShown = signal(false);
  readonly isDrawerOpen = signal(false);

  private readonly timer = this.controller(spelling.config.eventTime * 1000);
  /** What is left of the puzzle's time, of 1. */
  readonly timeLeft = computed(() => 1 - this.timer.value);
  readonly secondsLeft = computed(() => Math.ceil(this.timeLeft.value * spelling.config.eventTime));
  /** The time of a puzzle runs. */
  private readonly isTimed = signal(false);
  /** The player is asked whether they want to leave, and the time waits for their answer. */
  private readonly isAsked = signal(false);
  private exitQuestion: BasePopup.Popup | undefined;
  private puzzlesPlayed = 0;
  private isOver = false;

  constructor() {
    super();
    // They come in the middle of the game, when the network may be gone.
    navigation.preload('SpellingResult', 'ExitConfirmPopUp').catch(() => {});
    this.loadNewPuzzle();
    this.own(navigation.onBack(() => this.goBack()));
    this.effect(() => {
      // Nobody loses their place on the ladder to a phone call.
      const isAway = SoundController.isGameInBackGround.value;
      if (!this.isTimed.value || this.isAsked.value || isAway) this.timer.stop();
      else this.timer.forward().then(() => this.runOut());
    });
    if (spelling.isFirstTime) this.after(2000, () => this.explain());
    else this.begin(1000);
  }

  private explain(): void {
    spelling.isFirstTime = false;
    BasePopup.show({
      name: 'SPELLING_RULES_POPUP',
      view: 'SpellingRules',
      staysOnTouchOutside: true,
      popupCloseCallback: () => this.begin(100),
    });
  }

  private begin(delay: number): void {
    this.after(delay, () => {
      this.isBoardShown.value = true;
      this.areChoicesShown.value = true;
    });
    this.after(2000, () => this.startTimer());
  }

  private loadNewPuzzle(): void {
    const words = spelling.puzzle?.choices ?? [];
    this.puzzlesPlayed++;
    batch(() => {
      this.choices.value = words.slice(0, 4).map((word) => ({ word, look: 'open' }));
      this.selectedChoice.value = '';
      this.timer.value = 0;
    });
  }

  /** Somebody quick has answered before. */
  private startTimer(): void {
    this.isTimed.value = !this.selectedChoice.peek();
  }

  private runOut(): void {
    ladder.resetHighScore();
    this.isTimed.value = false;
    this.feedback.value = 'Oops!';
    this.endGame(false);
  }

  private paint(word: string, look: Choice['look']): void {
    this.choices.value = this.choices.peek().map((choice) => (choice.word === word ? { word, look } : choice));
  }

  handleOptionClick(word: string): void {
    if (this.selectedChoice.peek() || this.isOver || !this.areChoicesShown.peek()) return;
    const right = spelling.puzzle?.puzzle ?? '';
    this.isTimed.value = false;
    this.selectedChoice.value = word;
    spelling.completePuzzle();
    if (word === right) {
      this.record();
      this.after(330, () => {
        this.answer(word, 'right');
        this.climb();
      });
      this.after(3200, () => this.playAnotherPuzzle());
      return;
    }
    ladder.resetHighScore();
    this.after(330, () => this.answer(word, 'wrong'));
    this.after(850, () => this.paint(right, 'right'));
    this.after(1400, () => this.endGame(false));
  }

  /** What a right answer brings for good, long before the ladder shows it: the player may leave at once. */
  private record(): void {
    const rung = this.rung.peek() + 1;
    if (rung === ladder.TOP) {
      // Nothing is higher: the app has something for the player, who begins at the foot the next time.
      ladder.resetHighScore();
      Util.makeNativeCall('VirezOdaruv', { a: 'ladderComplete' });
    } else if (this.puzzlesPlayed === PUZZLES) ladder.updateHighScore(this.score.peek() + ladder.POINTS, rung);
  }

  private answer(word: string, look: 'right' | 'wrong'): void {
    SoundController.playSound(look === 'right' ? 'valid_word.mp3' : 'invalid_word.mp3');
    this.paint(word, look);
    this.feedback.value = look === 'right' ? 'Well Done!' : 'Oops!';
  }

  /** The ladder comes in, goes one rung on, and leaves again. */
  private climb(): void {
    const isTop = () => this.rung.peek() === ladder.TOP;
    this.after(600, () => {
      this.isDrawerOpen.value = true;
    });
    this.after(1500, () => {
      SoundController.playSound('progress_bar.mp3');
      this.rung.value = this.rung.peek() + 1;
      this.score.value = this.score.peek() + ladder.POINTS;
      this.after(isTop() ? 2000 : 1000, () => {
        this.isDrawerOpen.value = false;
      });
    });
  }

  private playAnotherPuzzle(): void {
    if (this.rung.peek() === ladder.TOP) this.reachTop();
    else if (this.puzzlesPlayed < PUZZLES) {
      this.feedback.value = '';
      this.areChoicesShown.value = false;
      this.after(250, () => {
        spelling.loadPuzzle();
        this.loadNewPuzzle();
        this.areChoicesShown.value = true;
      });
      this.after(1000, () => this.startTimer());
    } else this.endGame(true);
  }

  private endGame(isWon: boolean): void {
    this.isOver = true;
    this.after(200, () => this.hideBoard());
    this.after(400, () => this.showResult(isWon));
  }

  /** The ladder, with its gift, takes its time to leave. */
  private reachTop(): void {
    this.after(500, () => this.hideBoard());
    this.after(5000, () => this.showResult(true));
  }

  private hideBoard(): void {
    this.isBoardShown.value = false;
    this.areChoicesShown.value = false;
  }

  private showResult(isWon: boolean): void {
    this.exitQuestion?.dismiss();
    BasePopup.show({
      name: 'SPELLING_RESULT_POPUP',
      view: 'SpellingResult',
      props: { isWon, score: this.score.peek() },
      staysOnTouchOutside: true,
      popupCloseCallback: () => this.leave(),
    });
  }

  /** By the cross or the device's own way. */
  readonly goBack = (): void => {
    if (this.exitQuestion?.isOpen) return;
    const question = {
      game: 'VirezOdaruv',
      title: 'QUIT GAME?',
      text: `You will have to wait 5 levels to play ${spelling.config.tournamentName} again!`,
      resume: 'Keep playing',
      leave: 'Quit Game',
    } as const;
    this.exitQuestion = askToLeave(question, (isLeaving) => {
      if (isLeaving) this.leave();
      else this.isAsked.value = false;
    });
    this.isAsked.value = true;
  };

  /** Once the popup has gone. */
  private leave(): void {
    this.after(200, () => Util.closeApp());
  }
}
