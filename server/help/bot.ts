import { readFileSync } from 'node:fs';
import { join } from 'node:path';

interface Suggestion {
  intent: string;
  suggestion: string;
}

interface Entry extends Suggestion {
  /** What it is about. */
  words: string[];
  /** What players also say of other things. */
  hints?: string[];
}

interface Answers {
  bot: Entry[];
  /** When no word tells what it is about. */
  otherwise: string;
}

let answers: Answers | undefined;

/** What may help at once: the first entry with one of the question's words, and rather one that names the thing. */
export function suggest(question: string): Suggestion {
  answers ??= JSON.parse(readFileSync(join(import.meta.dirname, 'bot.json'), 'utf8')) as Answers;
  const { bot, otherwise } = answers;
  const asked = ` ${question.toLowerCase().replace(/[^\p{L}\d]+/gu, ' ')} `;
  const isAsked = (word: string) => asked.includes(` ${word} `);
  const found = bot.find(({ words }) => words.some(isAsked)) ?? bot.find(({ hints }) => hints?.some(isAsked));
  return found ?? { intent: '', suggestion: otherwise };
}
