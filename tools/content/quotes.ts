import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { dictionary, unprintable } from './dictionary.ts';

/** What somebody says in a daily challenge. */
export interface Quote {
  text: string;
  speaker: string;
  /** The file that it stands in. */
  mood: string;
}

/** A word of a quote that its puzzle may hide, in capitals. */
export interface Blank {
  word: string;
  /** Where it begins in the quote with all that sticks to it, such as a bracket, from 1. */
  position: number;
}

const FOLDER = join(import.meta.dirname, 'quotes');
/** Nobody wants to look for these. */
const SMALL_WORDS = new Set(
  `also been because does each ever from have here hers herself himself into itself just less many might more most much
  must only ours same should since some such than that their theirs them then there these they this those upon until
  very were what when where which while whom whose will with would could about both once your yours`.split(/\s+/),
);
const FEWEST = 3;

export function readQuotes(): Quote[] {
  return readdirSync(FOLDER).flatMap((file) =>
    readFileSync(join(FOLDER, file), 'utf8')
      .trimEnd()
      .split('\n')
      .map((line) => {
        const [, speaker, text] = /^([^:a-z]+): (.+)$/.exec(line) ?? [];
        if (!speaker || !text) throw new Error(`No quote: ${line}`);
        return { text, speaker, mood: file.replace('.txt', '') };
      }),
  );
}

/** The words worth hiding. One that is said twice gives itself away: it is hidden only where there are hardly others. */
export function blanksOf(text: string): Blank[] {
  let next = 1;
  const said = text.split(' ').map((token) => {
    const position = next;
    next += token.length + 1;
    return { word: token.replace(/^\W+|\W+$/g, '').toUpperCase(), position };
  });
  const countOf = (word: string) => said.filter((other) => other.word === word).length;
  const first = said.filter((blank, i) => said.findIndex(({ word }) => word === blank.word) === i);
  const all = first.filter(({ word }) => /^[A-Z]{4,8}$/.test(word) && isWorthHiding(word.toLowerCase()));
  const single = all.filter(({ word }) => countOf(word) === 1);
  return single.length < FEWEST ? all : single;
}

function isWorthHiding(word: string): boolean {
  return dictionary.has(word) && !unprintable.has(word) && !SMALL_WORDS.has(word);
}

/** Quotes with so few words to find are the last to be told. */
export const isScarce = ({ text }: Quote) => blanksOf(text).length < 5;
export const isOneSentence = ({ text }: Quote) => !/[.!?]\s/.test(text);
export const openingOf = ({ text }: Quote) => text.split(' ')[0];
