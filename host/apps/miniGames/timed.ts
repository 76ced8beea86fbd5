import { wait } from '../../../platform/clock.ts';
import type * as Contract from '../../../platform/contract.ts';
import type { Said } from '../../../platform/contractTypes.ts';
import { payments } from '../../../wire/miniGames.ts';
import { askServers } from '../../askServers.ts';
import type { Host } from '../../index.ts';
import { savedGame } from '../../savedGame.ts';
import { playVideo } from '../../videos.ts';
import { type PackName, Preparation } from './preparation.ts';
import { Rivals } from './rivals.ts';
import { countTickets, findPrice, PRICE, pay } from './tickets.ts';

/* The three games against the clock, as the app serves them. */

/** An advert follows one round of so many. */
const ADVERTS = 3;

let rounds = 0;

export class TimedGame {
  readonly rivals: Rivals;
  private readonly preparation: Preparation;
  /** A video pays for the next round. */
  private isPaid = false;

  /** The game's own name, that of its puzzles' pack, and that of its event on the servers. */
  constructor(
    private readonly name: Contract.TimedGame,
    pack: PackName,
    event: string,
    private readonly title: string,
  ) {
    this.rivals = new Rivals(event, title);
    this.preparation = new Preparation(name, pack);
  }

  /** Answers the game from now on. */
  serve(host: Host): void {
    host.answer(this.name, {
      initComplete: this.preparation.complete,
      handleMiniGamesData: ({ score }) => this.rank(host, score),
      respHandler: ({ resp }) => this.rivals.learn(JSON.parse(resp).d),
      playInterstitial: () => this.playAdvert(host),
      startRewardedVideo: () => {
        this.isPaid = true;
        playVideo(host, () => this.tell(host, { action: 'onreward_complete' }));
      },
      onPlayAnotherAction: () => {
        if (!this.isPaid) pay(host);
        this.isPaid = false;
      },
    });
  }

  /** Resolves when it has begun, or when the player has let it be. */
  async open(host: Host): Promise<void> {
    if (!(await this.preparation.get(host))) return;
    const price = findPrice(host);
    if (price === payments.ticket) {
      pay(host);
      this.begin(host);
      return;
    }
    const coins = price === payments.coins ? `${PRICE}` : '';
    host.ask('round', { coins }, (choice) => {
      if (choice === 'video') playVideo(host, () => this.begin(host));
      if (choice !== 'coins') return;
      pay(host);
      this.begin(host);
    });
  }

  private begin(host: Host): void {
    this.tell(host, { action: 'config', tournamentName: this.title, fontFamily: 'Lato', coinsRequiredToPlay: PRICE });
    this.tellOffer(host);
    this.tell(host, {
      action: 'open',
      currentTickets: countTickets(),
      endTimeStamp: this.rivals.end(),
      miniEventId: `${this.rivals.end()}`,
      puzzleTheme: 'classic',
    });
    this.findRivals(host);
  }

  /** A new player is known to the servers half a minute after the game's first start. */
  private async findRivals(host: Host): Promise<void> {
    for (let tries = 0; tries < 5; tries++) {
      await this.askForRivals(host);
      await wait(8000);
      if (this.rivals.areKnown()) return;
    }
  }

  /** At once: the game's results don't wait for the servers. */
  private rank(host: Host, score: number): void {
    rounds += 1;
    const data = { ...this.rivals.add(score), userName: savedGame().name || 'You' };
    this.tell(host, { action: 'lbLite', data: JSON.stringify(data) });
    this.tellOffer(host);
    this.askForRivals(host);
  }

  private tellOffer(host: Host): void {
    this.tell(host, { action: 'update_data', icon: findPrice(host), curCoins: savedGame().coins });
  }

  private async askForRivals(host: Host): Promise<void> {
    const { isNew, ...question } = this.rivals.question(savedGame().name);
    if (this.name === 'LetterRush') {
      const action = isNew ? 'fetchRequest' : 'refreshRequest';
      host.send({ route: this.name, action, data: JSON.stringify(question) });
      return;
    }
    const reply = await askServers('leagues', isNew ? 'fetch' : 'refresh', question);
    if (reply?.success) this.rivals.learn(reply.data);
  }

  private playAdvert(host: Host): void {
    if (rounds % ADVERTS === 0 && !savedGame().hasBoughtNoAds) host.ask('advert', { kind: 'interstitial' }, () => {});
  }

  private tell(host: Host, news: Said<'WordSearch'>): void {
    host.send({ route: this.name, ...news });
  }
}
