import { batch, signal } from '@preact/signals';
import { onCurve, type Point } from '../../../../platform/motion/tweens.ts';
import type { PanHandlers, Touch } from '../../../../platform/touch.ts';
import * as GameController from '../../../game/GameController/index.ts';
import * as SoundController from '../../../game/SoundController.ts';

/**
 * How letters stand, and which of them can follow which. Places are measured in units of the design from the middle of them
 * all, and may move: the line, the hand and the touch go with them.
 */
export interface Layout {
  /** Of the square that takes the finger. */
  readonly side: number;
  /** In pixels. */
  unit(): number;
  /** Whoever reads it in an effect or a view follows it. */
  placeOf(tile: number): Point;
  isOn(tile: number, finger: Point): boolean;
  /** What the finger has picked once it is on this tile, or beside all of them. */
  enter(picked: readonly number[], tile: number | undefined): readonly number[];
  /** A finger that comes down beside the letters may go on to them. */
  readonly canBeginBeside: boolean;
}

export interface Picking {
  touched?(): void;
  formed?(word: string): void;
  /** The finger has lifted, and the letters are free again. */
  picked(word: string, tiles: readonly number[]): void;
}

/** A finger's way is looked at so closely. No letter is smaller than eight such steps. */
const STEP = 25;

/** Letters that a finger joins on its way. Tiles are counted as the puzzle counts its letters. */
export class LetterPicker {
  /** In the order in which the finger came to them. */
  readonly selected = signal<readonly number[]>([]);
  readonly finger = signal<Point | undefined>();
  /** The tile at which a hand points that shows how to play. */
  readonly hand = signal<number | undefined>();

  constructor(
    readonly letters: readonly string[],
    readonly layout: Layout,
    private readonly picking: Picking,
  ) {}

  /** For the square around the letters. */
  readonly handlers: PanHandlers = {
    takesStrays: true,
    down: (touch) => {
      this.picking.touched?.();
      this.reset();
      const place = this.placeIn(touch);
      if (this.layout.canBeginBeside || this.tileAt(place) !== undefined) this.follow(place);
    },
    update: (touch) => {
      if (this.finger.peek() && !GameController.isDoubleTouch.peek()) this.follow(this.placeIn(touch));
    },
    end: () => {
      if (!this.finger.peek()) return;
      const tiles = this.selected.peek();
      // Views hear of it all at once.
      batch(() => {
        this.reset();
        this.picking.picked(this.wordOf(tiles), tiles);
      });
    },
    removed: () => this.reset(),
  };

  wordOf(tiles: readonly number[]): string {
    return tiles.map((tile) => this.letters[tile]).join('');
  }

  /** Lights letters without a finger, and lets a hand point at the last of them. */
  show(tiles: readonly number[]): void {
    batch(() => {
      this.selected.value = tiles;
      this.hand.value = tiles.at(-1);
    });
  }

  reset(): void {
    batch(() => {
      this.show([]);
      this.finger.value = undefined;
    });
  }

  /** Around the letters' middle, in pixels. */
  placeOf(tile: number): Point {
    const { x, y } = this.layout.placeOf(tile);
    const unit = this.layout.unit();
    return { x: x * unit, y: y * unit };
  }

  private placeIn({ local }: Touch): Point {
    const { layout } = this;
    const [unit, middle] = [layout.unit(), layout.side / 2];
    return { x: local.x / unit - middle, y: local.y / unit - middle };
  }

  private tileAt(place: Point): number | undefined {
    const tile = this.letters.findIndex((_, tile) => this.layout.isOn(tile, place));
    return tile < 0 ? undefined : tile;
  }

  /** A quick finger passes whole letters between two places that the browser tells of: the way there counts, too. */
  private follow(place: Point): void {
    const old = this.selected.peek();
    const from = this.finger.peek() ?? place;
    const steps = Math.max(1, Math.ceil(Math.hypot(place.x - from.x, place.y - from.y) / STEP));
    let tiles = old;
    for (let step = 1; step <= steps; step++) {
      tiles = this.layout.enter(tiles, this.tileAt(onCurve([from, place], step / steps)));
    }
    batch(() => {
      this.finger.value = place;
      if (tiles === old) return;
      this.selected.value = tiles;
      SoundController.playWordFormedLetterSound(tiles.length);
      if (tiles.length > 0) this.picking.formed?.(this.wordOf(tiles));
    });
  }
}
