import type { Level } from './levels.ts';
import type { Random } from './random.ts';
import type { Theme, Word } from './themes.ts';

/** A theme rests so long at least before it comes again. */
export const REST = 40;
const USUAL_REST = 250;
/** So many letters the answers have for each cell, before they share some. */
const FULLNESS = 0.66;
const DRAWS = 20;

export interface Country {
  code: string;
  /** Its first level, and how many it has. */
  first: number;
  levels: number;
}

/** What a series of puzzles has used so far. */
export class History {
  private readonly lastPlayed = new Map<string, number>();
  private readonly played = new Map<string, number>();

  add(title: string, words: string[], level: number): void {
    this.lastPlayed.set(title, level);
    for (const word of words) this.played.set(`${title}/${word}`, this.timesPlayed(title, word) + 1);
  }

  lastLevel(title: string): number | undefined {
    return this.lastPlayed.get(title);
  }

  timesPlayed(title: string, word: string): number {
    return this.played.get(`${title}/${word}`) ?? 0;
  }
}

/** The themes for a level, the best first: its country's own now and then, else what is new or has rested long. */
export function themesFor(level: number, country: Country, themes: Theme[], history: History, random: Random): Theme[] {
  const own = themes.filter((theme) => theme.country === country.code);
  const unplayed = own.filter(({ title }) => history.lastLevel(title) === undefined);
  const way = (level - country.first + 1) / country.levels;
  const isOwnDue = own.length - unplayed.length < Math.round(way * own.length);
  const general = themes.filter(({ country }) => !country);
  const dueAt = new Map(
    general.map(({ title }, rank) => {
      const last = history.lastLevel(title);
      return [title, last === undefined ? rank * 1.6 + random() * 20 : last + USUAL_REST + random() * 60];
    }),
  );
  const rested = general.filter(({ title }) => level - (history.lastLevel(title) ?? -Infinity) > REST);
  return [
    ...(isOwnDue ? unplayed : []),
    ...rested.sort((a, b) => (dueAt.get(a.title) ?? 0) - (dueAt.get(b.title) ?? 0)),
  ];
}

/**
 * Takes words for a level, the commonest that the theme hasn't shown yet. Players who don't see the answers written out
 * (`areHidden`) get those that their theme brings to mind.
 */
export function wordsFor(
  { title, words }: Theme,
  level: Level,
  history: History,
  areHidden: boolean,
  random: Random,
): Word[] | undefined {
  const cells = level.columns * level.rows;
  const letters = cells * FULLNESS;
  const fitting = words.filter(
    ({ text }) => text.length <= Math.max(level.columns, level.rows) && !title.split(/[^A-Z]/).includes(text),
  );
  const costs = fitting.map(
    ({ text, similarity }, rank) =>
      rank * 0.5 +
      history.timesPlayed(title, text) * 15 +
      Math.abs(text.length - letters / level.words) * 3 -
      (areHidden ? similarity * 12 : 0),
  );
  const sets = Array.from({ length: DRAWS }, () => {
    const order = costs.map((cost, n) => ({ n, cost: cost + random() * 12 })).sort((a, b) => a.cost - b.cost);
    return pick(
      order.map(({ n }) => fitting[n]),
      level.words,
    );
  });
  const distance = (set: Word[]) => Math.abs(lengthOf(set) - letters);
  return sets
    .filter((set) => set.length === level.words && lengthOf(set) < cells)
    .reduce<Word[] | undefined>((best, set) => (best && distance(best) <= distance(set) ? best : set), undefined);
}

const lengthOf = (words: Word[]) => words.reduce((sum, { text }) => sum + text.length, 0);

/** The first words that don't contain one another. */
function pick(words: Word[], count: number): Word[] {
  const picked: Word[] = [];
  for (const word of words) {
    if (picked.length < count && !picked.some(({ text }) => areAlike(text, word.text))) picked.push(word);
  }
  return picked;
}

/** One word must not be read within another, in either direction. */
export function areAlike(one: string, other: string): boolean {
  const reversed = [...one].reverse().join('');
  return other.includes(one) || other.includes(reversed) || one.includes(other) || reversed.includes(other);
}
