import { signal } from '@preact/signals';
import type { AnimationController } from '../../../../platform/motion/AnimationController.ts';
import { easeInOut } from '../../../../platform/motion/curves.ts';
import { mix, type Point } from '../../../../platform/motion/tweens.ts';
import type { Owner } from '../../../../platform/Owner.ts';
import * as Positioning from '../../../core/Positioning.ts';
import * as Util from '../../../core/Util/index.ts';
import { type Layout, LetterPicker, type Picking } from './LetterPicker.ts';

/** By how many letters there are at most. */
const sizes = [
  { most: 4, tile: 270, font: 220, line: 60 },
  { most: 6, tile: 230, font: 180, line: 50 },
  { most: 7, tile: 205, font: 170, line: 40 },
  { most: Number.POSITIVE_INFINITY, tile: 200, font: 150, line: 40 },
];

/** Letters in a ring, each of which can follow any other. Its units are those of the design's height. */
export class LetterPlate implements Layout {
  readonly side = 882;
  readonly canBeginBeside = true;
  readonly picker: LetterPicker;
  readonly size;
  /** Where on the ring the tiles stand, in parts of a round from the top on, clockwise; and where they stood before. */
  private readonly places = signal<{ from: readonly number[]; to: readonly number[] }>({ from: [], to: [] });
  private readonly spin: AnimationController;
  /** The finger was last beside the tiles. */
  private isBeside = true;
  /** The finger has just taken this one back, and is still on it. */
  private removed: number | undefined;

  constructor(owner: Owner, letters: readonly string[], picking: Picking) {
    this.picker = new LetterPicker(letters, this, picking);
    this.size = sizes.find(({ most }) => letters.length <= most) ?? sizes[0];
    this.spin = owner.controller(400, { value: 1 });
    const places = letters.map((_, i) => i / letters.length);
    this.places.value = { from: places, to: places };
  }

  unit(): number {
    return Positioning.getDefaultHeightDim(1);
  }

  placeOf(tile: number): Point {
    const { from, to } = this.places.value;
    const angle = 2 * Math.PI * mix(from[tile], to[tile], easeInOut(this.spin.value));
    const radius = (this.side - this.size.tile) / 2;
    return { x: radius * Math.sin(angle), y: -radius * Math.cos(angle) };
  }

  /** The letters go once around, counter-clockwise, and come to rest in other places. */
  shuffleLetters(): void {
    this.picker.reset();
    const { to: places } = this.places.peek();
    const next = Util.shuffled(places);
    this.places.value = { from: places.map((place) => (place % 1) + 1), to: next };
    this.spin.forward(0);
  }

  isOn(tile: number, finger: Point): boolean {
    const { x, y } = this.placeOf(tile);
    return Math.max(Math.abs(finger.x - x), Math.abs(finger.y - y)) < this.size.tile / 2;
  }

  enter(picked: readonly number[], tile: number | undefined): readonly number[] {
    const wasBeside = this.isBeside || picked.length === 0;
    this.isBeside = tile === undefined;
    if (tile !== this.removed) this.removed = undefined;
    if (tile === undefined) return picked;
    if (wasBeside && picked.at(-1) === tile) {
      // Who leaves a letter and comes back to it doesn't want it.
      this.removed = tile;
      return picked.slice(0, -1);
    }
    if (picked.includes(tile)) return picked.at(-2) === tile ? picked.slice(0, -1) : picked;
    return wasBeside || this.removed !== tile ? [...picked, tile] : picked;
  }
}
