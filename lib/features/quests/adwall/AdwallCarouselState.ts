import { signal } from '@preact/signals';
import type { Stop } from '../../../../platform/clock.ts';
import { cubic, easeOut } from '../../../../platform/motion/curves.ts';
import { moves } from '../../../../platform/motion/moves.ts';
import { clamp, mix } from '../../../../platform/motion/tweens.ts';
import { Owner } from '../../../../platform/Owner.ts';
import type { Ref } from '../../../../platform/refs.ts';
import { ROLL } from '../../../../platform/touch.ts';
import * as AdwallActionHandler from '../../../../vexo/promotion/AdwallActionHandler.ts';
import type { AdwallGameInfo } from '../../../../vexo/records/adwall.ts';
import * as Positioning from '../../../core/Positioning.ts';
import * as SoundController from '../../../game/SoundController.ts';
import * as QVGestureDetector from '../../../widgets/QVGestureDetector.ts';

/** In milliseconds: from one page to the next, and how long that takes by itself or after a finger. */
const STAY = 4500;
const TURN = 800;
const SNAP = 250;
const fastOutSlowIn = cubic(0.4, 0, 0.2, 1);

/** The part of a page that a finger has to move it for the next one to come. */
const ENOUGH = 0.15;

/** Wide pictures that follow each other without end: by themselves, or after a finger. */
export class AdwallCarouselState extends Owner {
  readonly games: readonly AdwallGameInfo[];
  /** The page that is seen, by its number. */
  readonly current = signal(0);
  /** How far the pages have moved on since the first one. */
  private readonly place = signal(0);
  private readonly run = this.controller(TURN);
  private stopWaiting: Stop = () => {};

  constructor(
    games: readonly AdwallGameInfo[],
    private readonly source: string,
  ) {
    super();
    this.games = games.filter(({ carousel }) => carousel);
    if (this.games.length === 0) return;
    this.trackView();
    this.effect(() => {
      const page = this.wrap(Math.round(this.place.value));
      if (page === this.current.peek()) return;
      this.current.value = page;
      this.trackView();
    });
    this.wait();
  }

  private wrap(place: number): number {
    const { length } = this.games;
    return ((place % length) + length) % length;
  }

  private trackView(): void {
    const { id } = this.games[this.current.peek()];
    AdwallActionHandler.track(this.source, `${id}`, 'view_flutter', 'ready', 'carousel');
  }

  private wait(): void {
    this.stopWaiting();
    if (this.games.length < 2) return;
    this.stopWaiting = this.after(STAY, () => {
      this.turnTo(Math.round(this.place.peek()) + 1, TURN, fastOutSlowIn);
      this.wait();
    });
  }

  private turnTo(page: number, duration: number, curve = easeOut): void {
    const from = this.place.peek();
    this.run.duration = duration;
    this.run.value = 0;
    const stop = this.own(
      this.run.onValue((part) => {
        this.place.value = mix(from, page, curve(part));
      }),
    );
    this.run.forward().then(stop);
  }

  /** Each page stands on that side of the seen one which is nearer. */
  readonly page = (index: number): Ref =>
    moves({
      transform: () => {
        const half = this.games.length / 2;
        return `translateX(${100 * (this.wrap(index - this.place.value + half) - half)}%)`;
      },
    });

  private start = 0;
  private way = { x: 0, y: 0 };

  readonly finger = QVGestureDetector.pan({
    down: () => {
      this.stopWaiting();
      this.run.stop();
      this.start = this.place.peek();
      this.way = { x: 0, y: 0 };
    },
    update: ({ delta }) => {
      this.way = { x: this.way.x + delta.x, y: this.way.y + delta.y };
      if (this.games.length > 1) this.place.value = this.start - this.way.x / Positioning.width.peek();
    },
    end: (touch) => {
      if (touch && Math.hypot(this.way.x, this.way.y) <= ROLL) this.tap();
      const part = -this.way.x / Positioning.width.peek();
      const next = Math.abs(part) > ENOUGH ? Math.sign(part) : 0;
      if (this.games.length > 1) this.turnTo(Math.round(this.start) + clamp(next, -1, 1), SNAP);
      this.wait();
    },
  });

  private tap(): void {
    SoundController.playSound('button_tap.mp3');
    AdwallActionHandler.onGameClicked('carousel', this.games[this.current.peek()].id, this.source);
  }
}
