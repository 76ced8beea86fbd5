import { signal } from '@preact/signals';
import type { AnimationController } from '../../../../platform/motion/AnimationController.ts';
import { payments } from '../../../../wire/miniGames.ts';
import * as Util from '../../../core/Util/index.ts';
import { Ranking } from './Ranking.ts';
import type { Round } from './Round.ts';

/** By how many words were found. */
function getOutHeader(found: number): string {
  const praise =
    found <= 2
      ? ['Tough luck!', 'Keep trying!']
      : found <= 10
        ? ['Well done!', 'Rush-tastic!']
        : ['Sensational!', 'Wordsmith!', 'Letter Hunter!'];
  return praise[Util.getRandomIntInRange(0, praise.length)] ?? '';
}

/** How the rows call what pays for another round, and that it was paid. */
function namesOf(price: number): { offer: string; choice: string } | undefined {
  switch (price) {
    case payments.ticket:
      return { offer: 'tickets', choice: 'Play_another' };
    case payments.coins:
      return { offer: 'coins', choice: 'Pay_to_play' };
    case payments.video:
      return { offer: 'w2e', choice: 'watch_to_play' };
  }
}

/** What a round has brought, and the way to the next one. */
export class Outro {
  readonly header: string;
  /** Its parts come one after the other. */
  readonly entry: AnimationController;
  /** Nothing of the round is seen below it any more. */
  readonly isAlone = signal(false);
  readonly ranking = signal<Ranking | undefined>();

  constructor(private readonly round: Round) {
    const { game } = round;
    const found = round.found.peek().length;
    this.header = getOutHeader(found);
    this.entry = round.controller(1600);
    this.entry.forward();
    this.allow(false);

    game.sendTracking('puzzle', 'clear', `${found}`, `${round.score}`);
    this.track('view');
    const { price } = game.offer.peek();
    const offer = namesOf(price)?.offer;
    if (!game.canPlayNewPuzzle()) {
      const family = `${game.getCurrentPuzzleLevel()}-${price}`;
      game.sendTracking('dialog', 'play_option_unavailable', family, 'miniEvents_outro');
    } else if (offer) game.sendTracking('dialog', 'play_option_available', offer, 'miniEvents_outro');

    // What the app tells later is for the next results: old rows and new ranks would make no sense together.
    round.after(400, () => {
      this.isAlone.value = true;
      this.ranking.value = this.rank();
    });
    round.after(800, () => this.ranking.peek()?.begin());
    round.after(1200, () => game.makeNativeCall({ a: 'playInterstitial', gameName: game.name }));
    round.after(2500, () => {
      this.allow(true);
      if (game.isTicketNew) Util.showToastMiddle('Ticket Received');
      game.isTicketNew = false;
    });
  }

  private allow(isOpen: boolean): void {
    const { offer } = this.round.game;
    offer.value = { ...offer.peek(), isOpen };
  }

  private rank(): Ranking | undefined {
    const { game } = this.round;
    const standing = game.standing.peek();
    if (!standing.isShown) return undefined;
    // Without news, the next results show the same ranks at rest.
    const { rank, score } = standing;
    game.standing.value = { ...standing, previousRank: rank, previousScore: score, hasChanged: false };
    const ranking = new Ranking(this.round, standing, game.rules.climb);
    game.sendTracking('dialog', 'me_lite', 'view', `${rank}_${score}`);
    if (ranking.hasClimbed) {
      const { previousRank, previousScore } = standing;
      game.sendTracking('dialog', 'me_lite_anim', 'view', `${score - previousScore}_${previousRank}_${rank}`);
    }
    return ranking;
  }

  private track(action: string): void {
    const { game, score, found } = this.round;
    game.sendTracking('dialog', 'miniEvents_outro', action, `${score}_${found.peek().length}`);
  }

  playAnother(): void {
    const { game } = this.round;
    const { isOpen, price } = game.offer.peek();
    if (!isOpen) return;
    if (!game.canPlayNewPuzzle() || !game.loadPuzzle()) {
      Util.showToastMiddle('The Event has ended! Check out results by going back to Events!');
      return;
    }
    if (price === payments.video) game.makeNativeCall({ a: 'startRewardedVideo' });
    game.makeNativeCall({ a: 'onPlayAnotherAction' });
    const choice = namesOf(price)?.choice;
    if (choice) this.track(choice);
    // A video has to be watched first.
    if (price !== payments.video) game.homeState.peek()?.beginRound();
  }

  backToEvent(): void {
    this.track('Back_to_event');
    this.round.game.closeApp();
  }
}
