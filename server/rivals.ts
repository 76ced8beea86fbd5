import { randomInt } from 'node:crypto';
import { readFileSync } from 'node:fs';
import { join } from 'node:path';

/* Players who take part in the events of somebody who plays alone on this machine. */

const HOUR = 3600;
/** Hours of a day. */
const AWAKE = 16;

/** How eagerly somebody plays, by how much of the event has passed (0 to 1). Over the whole event it makes 1. */
const habits = {
  steady: () => 1,
  eager: (passed: number) => 2 - 2 * passed,
  /** Hardly begins, and then sprints. */
  late: (passed: number) => (passed < 0.8 ? 0.5 : 3),
  /** Loses interest. */
  fickle: (passed: number) => (passed < 0.4 ? 1.5 : 0.2),
};
type Habit = keyof typeof habits;

export interface Rival {
  id: string;
  name: string;
  picture: string;
  /** The picture of the best frame that they have won in this season; empty if there is none. */
  frame: string;
  habit: Habit;
  /** Puzzles a day. */
  pace: number;
  /** The hour (UTC) at which they get up. */
  wakesAt: number;
}

let names: string[] | undefined;

/**
 * Invites as many rivals as there are paces, in puzzles a day. Each keeps a little below theirs, so that the rooms of two
 * players differ, and neither of them is luckier.
 */
export function invite(paces: number[], season: string): Rival[] {
  names ??= readFileSync(join(import.meta.dirname, 'names.txt'), 'utf8')
    .trim()
    .split('\n');
  const free = [...names];
  const all = Object.keys(habits) as Habit[];
  return paces.map((pace) => ({
    id: String(randomInt(10_000_000, 100_000_000)),
    name: free.splice(randomInt(free.length), 1).join(),
    picture: `profile_image_${randomInt(1, 5)}.png`,
    frame: randomInt(2) ? `${season.slice(0, 2)}_${randomInt(1, 9)}.png` : '',
    habit: all[randomInt(all.length)] ?? 'steady',
    pace: pace * (0.8 + Math.random() * 0.2),
    wakesAt: randomInt(24),
  }));
}

export function isAwake({ wakesAt }: Rival, second: number): boolean {
  return (second / HOUR - wakesAt) % 24 < AWAKE;
}

/** How many puzzles a rival has solved in an event by now, and when the last one was. After the most that count, they rest. */
export function follow(
  rival: Rival,
  start: number,
  end: number,
  now: number,
  most = Number.POSITIVE_INFINITY,
): { solved: number; at: number } {
  const until = Math.min(now, end);
  let solved = 0;
  let at = start;
  for (let time = start; time < until && solved < most; time += HOUR) {
    if (!isAwake(rival, time)) continue;
    const speed = (rival.pace / AWAKE / HOUR) * habits[rival.habit]((time - start) / (end - start));
    const next = Math.min(most, solved + speed * Math.min(HOUR, until - time));
    if (Math.floor(next) > Math.floor(solved)) at = Math.floor(time + (Math.floor(next) - solved) / speed);
    solved = next;
  }
  return { solved: Math.floor(solved), at };
}
