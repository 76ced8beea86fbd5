import { signal } from '@preact/signals';
import type { AnimationController } from '../../../../platform/motion/AnimationController.ts';
import { easeIn, easeInBack } from '../../../../platform/motion/curves.ts';
import { passing } from '../../../../platform/motion/passing.ts';
import type { Point } from '../../../../platform/motion/tweens.ts';
import type { Owner } from '../../../../platform/Owner.ts';
import * as Positioning from '../../../core/Positioning.ts';
import { type Layout, LetterPicker, type Picking } from '../common/LetterPicker.ts';

const COLUMNS = 4;
const TILE = 240;

/** A quarter turn, and the tiles that draw together for it. */
const turning = passing({ 0: 0, 700: 1 }, easeInBack);
const distance = passing({ 170: 300, 455: 250, 465: 250, 750: 300 }, easeIn);

/** Letters in rows of four. Each can only follow one that touches it. */
export class LetterBlock implements Layout {
  readonly side = 1200;
  readonly canBeginBeside = false;
  readonly picker: LetterPicker;
  private readonly rows: number;
  /** So many quarters the block has turned, the last one as far as its run has come. */
  private readonly quarters = signal(0);
  private readonly turn: AnimationController;

  constructor(owner: Owner, letters: readonly string[], picking: Picking) {
    this.rows = Math.floor(letters.length / COLUMNS);
    this.picker = new LetterPicker(letters.slice(0, this.rows * COLUMNS), this, picking);
    this.turn = owner.controller(750, { value: 1 });
  }

  unit(): number {
    return Positioning.getValueInPixel(1);
  }

  placeOf(tile: number): Point {
    const { ms } = this.turn;
    const angle = ((this.quarters.value + turning(ms) - 1) * Math.PI) / 2;
    const gap = distance(ms);
    const x = ((tile % COLUMNS) - (COLUMNS - 1) / 2) * gap;
    const y = (Math.floor(tile / COLUMNS) - (this.rows - 1) / 2) * gap;
    return { x: x * Math.cos(angle) - y * Math.sin(angle), y: x * Math.sin(angle) + y * Math.cos(angle) };
  }

  /** The letters stay upright and change their places. In a turn, the next one begins where that would have ended. */
  shuffleLetters(): void {
    this.picker.reset();
    this.quarters.value = (this.quarters.peek() % COLUMNS) + 1;
    this.turn.forward(0);
  }

  /** On the way around a corner, a finger comes close to the tiles beside it: their corners don't count. */
  isOn(tile: number, finger: Point): boolean {
    const place = this.placeOf(tile);
    const [x, y] = [Math.abs(finger.x - place.x), Math.abs(finger.y - place.y)];
    return Math.max(x, y) < TILE / 2 && x + y < 0.85 * TILE;
  }

  enter(picked: readonly number[], tile: number | undefined): readonly number[] {
    if (tile === undefined || !canFollow(tile, picked.at(-1))) return picked;
    if (!picked.includes(tile)) return [...picked, tile];
    return picked.at(-2) === tile ? picked.slice(0, -1) : picked;
  }
}

/** However the block is turned, tiles that touch each other keep doing so. */
function canFollow(tile: number, last: number | undefined): boolean {
  if (last === undefined) return true;
  const right = Math.abs((tile % COLUMNS) - (last % COLUMNS));
  const down = Math.abs(Math.floor(tile / COLUMNS) - Math.floor(last / COLUMNS));
  return Math.max(right, down) === 1;
}
