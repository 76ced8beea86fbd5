import { readFileSync } from 'node:fs';
import { join } from 'node:path';

export interface Word {
  text: string;
  /** How close it is to the theme's other words, from 0 to 1. */
  similarity: number;
}

export interface Theme {
  title: string;
  /** Such a theme is played in its country. */
  country?: string;
  /** Commoner words first. */
  words: Word[];
}

export type Similarities = Record<string, Record<string, number>>;

/** The themes in the order of `themes.txt`: easier ones first. */
export function readThemes(): Theme[] {
  const similarities: Similarities = JSON.parse(read('similarities.json'));
  return readWords().map(({ title, country, words }) => ({
    title,
    country,
    words: words.map((text) => {
      const similarity = similarities[title]?.[text];
      if (similarity === undefined)
        throw new Error(`${text} of ${title} is not measured yet: npm run content -- --measure`);
      return { text, similarity };
    }),
  }));
}

/** A line is "THE TITLE (XX): WORD WORD …", with a country's code or without. */
export function readWords(): { title: string; country?: string; words: string[] }[] {
  return read('themes.txt')
    .trimEnd()
    .split('\n')
    .map((line) => {
      const [, title, country, words] = /^(.+?)(?: \((\w\w)\))?: ([A-Z ]+)$/.exec(line) ?? [];
      if (!title || !words) throw new Error(`No theme: ${line}`);
      return { title, country, words: words.split(' ') };
    });
}

function read(name: string): string {
  return readFileSync(join(import.meta.dirname, name), 'utf8');
}
