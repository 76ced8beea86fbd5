import type { Level } from './levels.ts';
import type { Random } from './random.ts';
import type { Theme, Word } from './themes.ts';

/** A theme rests so long at least before it comes again. */
export const REST = 40;
const USUAL_REST = 250;
const TRIES = 200;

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
  const place = (level - country.first + 0.5) / country.levels;
  const isDue = own.some((_, i) => Math.abs((i + 0.5) / own.length - place) <= 0.5 / country.levels);
  const next = own.filter(({ title }) => history.lastLevel(title) === undefined).slice(0, isDue ? 1 : 0);
  const general = themes.filter(({ country }) => !country);
  const dueAt = new Map(
    general.map(({ title }, rank) => {
      const last = history.lastLevel(title);
      return [title, last === undefined ? rank * 1.6 + random() * 20 : last + USUAL_REST + random() * 60];
    }),
  );
  const rested = general.filter(({ title }) => level - (history.lastLevel(title) ?? -Infinity) > REST);
  return [...next, ...rested.sort((a, b) => (dueAt.get(a.title) ?? 0) - (dueAt.get(b.title) ?? 0))];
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
  const longest = Math.max(level.columns, level.rows);
  const fitting = words.filter(({ text }) => text.length <= longest && !title.split(/[^A-Z]/).includes(text));
  const value = ({ text, similarity }: Word, rank: number) =>
    history.timesPlayed(title, text) * 20 + rank * 0.5 - (areHidden ? similarity * 12 : 0) + random() * 16;
  const cells = level.columns * level.rows;
  const wanted = cells * (cells < 30 ? 0.68 : 0.58);
  let best: Word[] | undefined;
  let least = Infinity;
  for (let i = 0; i < TRIES; i++) {
    const ranked = fitting.map((word, rank) => ({ word, value: value(word, rank) })).sort((a, b) => a.value - b.value);
    const chosen: typeof ranked = [];
    for (const candidate of ranked) {
      if (chosen.length < level.words && !chosen.some(({ word }) => areAlike(word.text, candidate.word.text)))
        chosen.push(candidate);
    }
    if (chosen.length < level.words) return undefined;
    const letters = chosen.reduce((sum, { word }) => sum + word.text.length, 0);
    const cost = chosen.reduce((sum, { value }) => sum + value, 0) / level.words + Math.abs(letters - wanted) * 3;
    if (letters < cells && cost < least) [best, least] = [chosen.map(({ word }) => word), cost];
  }
  return best;
}

/** One word must not be read within another, in either direction. */
export function areAlike(one: string, other: string): boolean {
  const reversed = [...one].reverse().join('');
  return other.includes(one) || other.includes(reversed) || one.includes(other) || reversed.includes(other);
}
