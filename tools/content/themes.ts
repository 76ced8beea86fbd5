import { readFileSync } from 'node:fs';
import { join } from 'node:path';

interface Title {
  title: string;
  /** Such a theme is played in its country. */
  country?: string;
  /** Of names or rarities: players only find them if they read them above the grid. */
  isRare: boolean;
  /** Of words that go two by two, as HOT and COLD. */
  arePairs: boolean;
  /** What players would take for an answer, in lower case: none of it may stand in the filling. */
  taboo: string[];
}

export interface Theme extends Title {
  /** What comes to mind first stands first. */
  words: Word[];
}

export interface Word {
  text: string;
  /** How close it is to the theme's other words, from 0 to 1. */
  similarity: number;
  /** Belongs to the theme's country, where others would fit any place. */
  isLocal: boolean;
  /** The other half, without which it makes no sense. */
  partner?: string;
}

/** A theme as it is written down. Words with small letters are names. */
interface Line extends Title {
  words: string[];
  local: string[];
}

export type Similarities = Record<string, Record<string, number>>;

/** The themes in the order in which they are played, then the countries' own. */
export function readThemes(): Theme[] {
  const similarities: Similarities = JSON.parse(read('similarities.json'));
  return readLines().map(({ words, local, ...theme }) => ({
    ...theme,
    words: merge(words, local).map((word, n, all) => {
      const text = word.toUpperCase();
      const similarity = similarities[theme.title]?.[text];
      if (similarity === undefined)
        throw new Error(`${text} of ${theme.title} is not measured yet: npm run content -- --measure`);
      const partner = theme.arePairs ? all[n ^ 1]?.toUpperCase() : undefined;
      return { text, similarity, isLocal: local.includes(word), partner };
    }),
  }));
}

/** Both lists begin with what comes to mind first, and so does the whole. */
function merge(...lists: string[][]): string[] {
  return lists
    .flatMap((words) => words.map((word, n) => ({ word, place: n / words.length })))
    .sort((a, b) => a.place - b.place)
    .map(({ word }) => word);
}

/** A line is "THE TITLE (XX): WORD WORD … local WORD … not WORD …". Most have only a title and words. */
export function readLines(): Line[] {
  return `${read('themes.txt')}${read('countryThemes.txt')}`
    .trimEnd()
    .split('\n')
    .map((line) => {
      const [head = '', text = ''] = line.split(': ');
      const [, title = '', mark = ''] = /^(.+?)(?: \((\w+)\))?$/.exec(head) ?? [];
      const [, words, local, others] = (/^([^a-z].+?)(?: local (.+?))?(?: not (.+))?$/.exec(text) ?? []).map(split);
      if (!words) throw new Error(`No theme: ${line}`);
      return {
        title,
        country: /^[A-Z]+$/.exec(mark)?.[0],
        isRare: mark === 'rare',
        arePairs: mark === 'pairs',
        words,
        local,
        taboo: [...words, ...local, ...others].map(singular),
      };
    });
}

const split = (words = '') => words.split(' ').filter(Boolean);
/** So that nobody finds an EGG among EGGS either. */
export const singular = (word: string) => word.toLowerCase().replace(/(?<=..[^s])s$/, '');

function read(name: string): string {
  return readFileSync(join(import.meta.dirname, name), 'utf8');
}
