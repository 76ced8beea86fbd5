import { type Signal, signal } from '@preact/signals';
import { now } from '../../../../platform/clock.ts';
import type { Point } from '../../../../platform/motion/tweens.ts';
import { Player } from '../../../../platform/vector/Player.ts';

/** In ms, until a burst has gone out. */
const LENGTH = 1000;

export interface Place {
  readonly player: Player;
  readonly middle: Signal<Point>;
  end: number;
}

/** Stars where letters arrive. Each place serves again: making one would halt the letters that still fly. */
export class StarBursts {
  readonly places = signal<readonly Place[]>([]);

  burst(middle: Point): void {
    const place = this.places.peek().find(({ end }) => end <= now()) ?? this.add();
    place.middle.value = middle;
    place.end = now() + LENGTH;
    place.player.play('Star_Burst_Effect');
  }

  private add(): Place {
    const place = { player: new Player('star_burst'), middle: signal({ x: 0, y: 0 }), end: 0 };
    this.places.value = [...this.places.peek(), place];
    return place;
  }
}
