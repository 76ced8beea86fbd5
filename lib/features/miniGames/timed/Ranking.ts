import type { ReadonlySignal } from '@preact/signals';
import { easeInOut, easeOut, linear } from '../../../../platform/motion/curves.ts';
import { Timeline } from '../../../../platform/motion/Timeline.ts';
import { clamp } from '../../../../platform/motion/tweens.ts';
import type { Owner } from '../../../../platform/Owner.ts';
import type { Rules } from './rules.ts';
import type { Standing } from './TimedGame.ts';

/** How many rows are in sight. */
const ROWS = 3;

/** For a rank, the first row in sight: the player stands last, or in the middle of the best. */
const firstFor = (rank: number) => Math.max(0, rank - ROWS);

/**
 * The players around the player, who climbs past those that the last round has overtaken. Rows are counted from 0, and
 * all places are in rows.
 */
export class Ranking {
  readonly others: readonly { name: string; score: number; place: number }[];
  /** Whether the player has a place in it. */
  readonly isRanked: boolean;
  readonly hasClimbed: boolean;
  /** The first row in sight. */
  readonly first: ReadonlySignal<number>;
  /** The player's own, in sight. */
  readonly row: ReadonlySignal<number>;
  readonly score: ReadonlySignal<number>;
  readonly scale: ReadonlySignal<number>;
  private readonly climb: Timeline;

  constructor(
    owner: Owner,
    readonly standing: Standing,
    [size, lift]: Rules['climb'],
  ) {
    const { players, hasChanged, rank, previousRank, score, previousScore } = standing;
    this.isRanked = rank >= 1 && rank <= players.length;
    this.others = players
      .map((player, place) => ({ ...player, place }))
      .filter(({ place }) => !this.isRanked || place !== rank - 1);
    this.hasClimbed =
      hasChanged && this.isRanked && score > previousScore && previousRank >= rank && previousRank <= players.length;

    // Behind all of them, the player sees whom they can overtake next.
    const to = Math.min(rank, players.length);
    const from = this.hasClimbed ? previousRank : to;
    const start = 1000 + lift;
    const scroll = from > ROWS ? 100 * (from - to) : 0;
    const slide = start + scroll / 2;
    const rowOf = (of: number) => of - 1 - firstFor(of);
    this.climb = new Timeline(owner);
    this.score = this.climb.move({ 0: this.hasClimbed ? previousScore : score, 800: score }, linear);
    this.scale = this.climb.move({ 1000: 1, [start]: size, [slide + 500]: size, [slide + 500 + lift]: 1 }, easeOut);
    this.first = this.climb.move({ [start]: firstFor(from), [start + scroll]: firstFor(to) }, easeInOut);
    this.row = this.climb.move({ [slide]: rowOf(from), [slide + 500]: rowOf(to) }, easeInOut);
  }

  begin(): void {
    if (this.hasClimbed) this.climb.play();
    else this.climb.skip();
  }

  /** The row of one of the others, who makes way for the player. */
  rowOf(other: number): number {
    return this.isRanked ? other + clamp(other + 1 - this.first.value - this.row.value) : other;
  }
}
