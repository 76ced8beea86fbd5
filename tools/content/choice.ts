import { dictionary, isRudeFromBehind } from './dictionary.ts';
import { hasRoom } from './layout.ts';
import { type Country, type Level, levelOf } from './levels.ts';
import type { Random } from './random.ts';
import { singular, type Theme, type Word } from './themes.ts';

/** A theme rests for so many levels at least before it comes again, mostly with other words. A country's own comes once. */
export const REST = 450;
/** No answer comes again within so many levels, whatever their themes. */
export const WORD_REST = 5;
/** Themes that share so many words stay so many levels apart. */
const SHARED = 7;
const APART = 15;
/** Letters in the answers for each cell. Some cells serve two answers. */
const FULLNESS = 0.66;
/** Where all run aslant there is less room. */
const DIAGONAL_FULLNESS = 0.5;
const DRAWS = 20;

/** What a series of puzzles has used so far. */
export class History {
  private readonly themes = new Map<string, number>();
  private readonly words = new Map<string, number>();
  private readonly times = new Map<string, number>();

  add(title: string, words: string[], level: number): void {
    this.themes.set(title, level);
    for (const word of words) {
      this.words.set(word, level);
      this.times.set(`${title}/${word}`, this.timesPlayed(title, word) + 1);
    }
  }

  lastLevel(title: string): number {
    return this.themes.get(title) ?? -Infinity;
  }

  has(title: string): boolean {
    return this.themes.has(title);
  }

  /** In whatever theme it was. */
  lastLevelOf(word: string): number {
    return this.words.get(word) ?? -Infinity;
  }

  /** Players still remember that they have found it. */
  isFresh(word: string, level: number): boolean {
    return level - this.lastLevelOf(word) <= WORD_REST;
  }

  timesPlayed(title: string, word: string): number {
    return this.times.get(`${title}/${word}`) ?? 0;
  }

  /** Whether a theme would bring half of its words again. */
  isRepeat(title: string, words: string[]): boolean {
    return words.filter((word) => this.timesPlayed(title, word)).length * 2 >= words.length;
  }
}

/** The themes for a level, the best first: now and then the country's own, then what has rested longest. */
export function themesFor({ number, areHidden }: Level, country: Country, themes: Theme[], history: History): Theme[] {
  const own = themes.filter((theme) => theme.country === country.code);
  const left = own.filter(({ title }) => !history.has(title));
  // One that doesn't fit its level waits for the next.
  const isOwnDue = own.length - left.length < ownLevels(country, own.length).filter((level) => level <= number).length;
  const farewell = levelOf(country.first + country.levels - 1, country, areHidden);
  const last = own.findLast(({ words }) => words.some((word) => isMilestone(word, farewell)));
  const restOf = ({ title }: Theme) => number - history.lastLevel(title);
  // Those that were never played keep their order: infinities have no difference.
  const byRest = (a: Theme, b: Theme) => restOf(b) - restOf(a) || 0;
  return [
    ...(isOwnDue ? left.sort((a, b) => Number(a === last) - Number(b === last)) : []),
    ...themes.filter((theme) => !theme.country && restOf(theme) >= REST).sort(byRest),
  ];
}

/** The levels that speak of their country, spread evenly from arrival to farewell. The game's first one never does. */
function ownLevels({ first, levels }: Country, count: number): number[] {
  const arrival = Math.max(first, 2);
  const farewell = first + levels - 1;
  return Array.from({ length: count }, (_, n) => Math.round(arrival + ((farewell - arrival) * n) / (count - 1)));
}

/** Whether players would think that they have just had this theme. */
export function isEcho(theme: Theme, level: number, themes: Theme[], history: History): boolean {
  return themes.some(
    (other) =>
      other !== theme &&
      level - history.lastLevel(other.title) < APART &&
      countShared(theme.words, other.words) >= SHARED,
  );
}

function countShared(words: Word[], others: Word[]): number {
  const texts = new Set(others.map(({ text }) => text));
  return words.filter(({ text }) => texts.has(text)).length;
}

/**
 * Takes words for a level, the commonest that the theme hasn't shown yet, and two or three that only its own country
 * has. Players who don't see the answers get those that the theme brings to mind: in a country's own, their order tells
 * which. The best known stands first.
 */
export function wordsFor(
  { title, country, words }: Theme,
  level: Level,
  history: History,
  random: Random,
  favorites: string[] = [],
): Word[] | undefined {
  const cells = level.columns * level.rows;
  const letters = cells * (level.finale === 'diagonal' ? DIAGONAL_FULLNESS : FULLNESS);
  const shortest = level.areHidden && level.columns >= 6 ? 4 : 3;
  const longest = level.finale ? 8 : Math.max(level.columns, level.rows);
  const isLong = (word: Word) => isMilestone(word, level);
  const fitting = words
    .filter((word) => word.text.length >= shortest && (word.text.length <= longest || isLong(word)))
    .filter(({ text }) => !title.split(/[^A-Z]/).includes(text) && !history.isFresh(text, level.number))
    .filter(({ text }) => !level.areHidden || !guessWithin(text, words))
    .filter(({ text }) => hasRoom(text, level))
    .filter(hasPartner);
  const costs = fitting.map(
    ({ text, similarity, isLocal }, rank) =>
      rank * (isLocal || level.areHidden ? 1.5 : 0.5) +
      history.timesPlayed(title, text) * 15 -
      (favorites.includes(text) ? 200 : 0) +
      (level.number - history.lastLevelOf(text) < APART ? 10 : 0) +
      Math.abs(text.length - letters / level.words) * 3 -
      (level.areHidden && !country ? similarity * 60 : 0),
  );
  if (level.finale && level.finale !== 'diagonal' && !fitting.some(isLong)) return undefined;
  const distance = (set: Word[]) => Math.abs(lengthOf(set) - letters);
  const chosen = Array.from({ length: DRAWS }, draw)
    .filter((set) => set.length === level.words && lengthOf(set) < cells)
    .filter((set) => set.every(hasPartner) && !history.isRepeat(title, textsOf(set)))
    .reduce<Word[] | undefined>((best, set) => (best && distance(best) <= distance(set) ? best : set), undefined);
  return chosen && words.filter((word) => chosen.includes(word));

  function draw(): Word[] {
    const sorted = fitting
      .map((word, n) => ({ word, cost: costs[n] + random() * 12 }))
      .sort((a, b) => a.cost - b.cost)
      .map(({ word }) => word);
    // These must lie aslant, where a level may have few such places.
    const surplus = sorted.filter(({ text }) => isRudeFromBehind(text)).slice(level.turned ?? level.words);
    const single = sorted.filter((word) => !surplus.includes(word));
    const order = [...new Set(single.flatMap((word) => [word, ...single.filter(({ text }) => text === word.partner)]))];
    const short = order.filter((word) => !isLong(word));
    const local = short.filter(({ isLocal }) => isLocal);
    return pick(
      [...order.filter(isLong).slice(0, 1), ...local.slice(0, level.words < 6 ? 2 : 3), ...short],
      level.words,
    );
  }
}

/** The one long word of a farewell. */
function isMilestone({ text, isLocal }: Word, { finale, columns }: Level): boolean {
  return (finale === 'long' && text.length === 10) || (finale === 'wide' && isLocal && text.length === columns);
}

/** Not so when only one half of a pair is among the words. */
export const hasPartner = ({ partner }: Word, _: number, words: Word[]) =>
  !partner || words.some(({ text }) => text === partner);

/** What else of its theme players could find within a word, as APPLE in PINEAPPLE: the game would refuse it. */
export function guessWithin(word: string, words: Word[]): string | undefined {
  const own = singular(word);
  return words
    .flatMap(({ text }) => [text.toLowerCase(), singular(text)])
    .find((guess) => guess !== own && own.includes(guess) && dictionary.has(guess));
}

const textsOf = (words: Word[]) => words.map(({ text }) => text);
const lengthOf = (words: Word[]) => words.reduce((sum, { text }) => sum + text.length, 0);

/** The first words that don't contain one another. */
export function pick(words: Word[], count: number): Word[] {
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
