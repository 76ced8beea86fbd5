import { type Signal, signal } from '@preact/signals';
import * as navigation from '../../../../platform/navigation/index.ts';
import { Owner } from '../../../../platform/Owner.ts';
import type * as BasePopup from '../../../widgets/popups/BasePopup.ts';
import { askToLeave } from '../common/exitQuestion.ts';
import { Round } from './Round.ts';
import type { TimedGame } from './TimedGame.ts';

/** The screen of a game against the clock: one round follows the other on it. */
export class TimedGameState extends Owner {
  readonly round: Signal<Round>;
  private exitQuestion: BasePopup.Popup | undefined;

  constructor(readonly game: TimedGame) {
    super();
    // The time runs on while it loads.
    navigation.preload('ExitConfirmPopUp').catch(() => {});
    this.round = signal(new Round(game));
    this.own(() => this.round.peek().dispose());
    this.own(navigation.onBack(() => this.goBack()));
    this.effect(() => {
      // The time doesn't wait for an answer, and nobody finds more words when it is up.
      if (this.round.value.phase.value !== 'playing') this.exitQuestion?.dismiss();
    });
    this.register(game.homeState);
  }

  beginRound(): void {
    this.round.peek().dispose();
    this.round.value = new Round(this.game);
  }

  /** By the arrow or the device's own way. What comes in by itself is waited for, and the results have their own way back. */
  readonly goBack = (): void => {
    const { phase } = this.round.peek();
    if (phase.peek() === 'intro' || phase.peek() === 'outro') return;
    const question = {
      game: this.game.name,
      title: "Don't go yet!",
      text: 'You can find a few more words, surely!',
      resume: 'Resume',
      leave: 'Quit',
    };
    this.exitQuestion = askToLeave(question, (isLeaving) => {
      if (isLeaving) this.after(200, () => this.quit());
      else this.track('resume');
    });
    this.track('view');
  };

  private quit(): void {
    this.round.peek().complete();
    this.track('quit');
    this.game.closeApp();
  }

  private track(action: string): void {
    this.game.sendTracking('dialog', 'quit_round', action, '');
  }
}
