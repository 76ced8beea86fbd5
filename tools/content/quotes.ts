import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { dictionary, unprintable } from './dictionary.ts';

/** What somebody says in a daily challenge. */
export interface Quote {
  text: string;
  speaker: string;
  /** The file that it stands in. */
  mood: string;
  /** Its first word. */
  opening: string;
  isOneSentence: boolean;
  /** The only one that it is told on, such as 20270214. */
  day?: string;
  /** The only ones that it suits, from 1. */
  months?: number[];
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
const MONTHS = ['Jan', 'Feb', 'Mar', 'Apr', 'May', 'Jun', 'Jul', 'Aug', 'Sep', 'Oct', 'Nov', 'Dec'];

export function readQuotes(): Quote[] {
  return readdirSync(FOLDER).flatMap((file) =>
    readFileSync(join(FOLDER, file), 'utf8')
      .trimEnd()
      .split('\n')
      .map((line) => {
        const [, speaker, when, text] = /^([^:a-z(]+?)(?: \((.+?)\))?: (.+)$/.exec(line) ?? [];
        if (!speaker || !text) throw new Error(`No quote: ${line}`);
        return {
          text,
          speaker,
          mood: file.replace('.txt', ''),
          opening: text.split(' ')[0],
          isOneSentence: !/[.!?]\s/.test(text),
          ...readTime(when),
        };
      }),
  );
}

/** A day, such as "2027-02-14", or months, such as "Jul Nov-Mar". */
function readTime(when?: string): Pick<Quote, 'day' | 'months'> {
  if (!when) return {};
  if (/^\d/.test(when)) return { day: when.replaceAll('-', '') };
  const months = when.split(' ').flatMap((span) => {
    const [first = 0, last = first] = span.split('-').map((name) => MONTHS.indexOf(name));
    return Array.from({ length: ((last - first + 12) % 12) + 1 }, (_, n) => ((first + n) % 12) + 1);
  });
  return { months };
}

/** Whether a quote may be told on a day, such as 20270214. */
export function suits({ day, months }: Quote, date: string): boolean {
  return day ? day === date : !months || months.includes(Number(date.slice(4, 6)));
}

/** The words worth hiding. One that is said twice gives itself away. */
export function blanksOf(text: string): Blank[] {
  let next = 1;
  const said = text.split(' ').map((token) => {
    const position = next;
    next += token.length + 1;
    return { word: token.replace(/^\W+|\W+$/g, '').toUpperCase(), position };
  });
  const heard = text.toUpperCase().split(/[^A-Z]+/);
  const isSingle = (word: string) => heard.indexOf(word) === heard.lastIndexOf(word);
  return said.filter(({ word }) => /^[A-Z]{4,8}$/.test(word) && isWorthHiding(word.toLowerCase()) && isSingle(word));
}

function isWorthHiding(word: string): boolean {
  return dictionary.has(word) && !unprintable.has(word) && !SMALL_WORDS.has(word);
}

/** Quotes with so few words to find are the last to be told. */
export const isScarce = ({ text }: Quote) => blanksOf(text).length < 5;
