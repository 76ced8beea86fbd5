import { readFileSync } from 'node:fs';
import { join } from 'node:path';

interface Suggestion {
  intent: string;
  suggestion: string;
}

interface Answers {
  bot: (Suggestion & { words: string[] })[];
  /** When no word tells what it is about. */
  otherwise: string;
}

let answers: Answers | undefined;

/** What may help at once: the first entry with one of the question's words. */
export function suggest(question: string): Suggestion {
  answers ??= JSON.parse(readFileSync(join(import.meta.dirname, 'bot.json'), 'utf8')) as Answers;
  const words = ` ${question.toLowerCase().replace(/[^\p{L}\d]+/gu, ' ')} `;
  const found = answers.bot.find((entry) => entry.words.some((word) => words.includes(` ${word} `)));
  return found ?? { intent: '', suggestion: answers.otherwise };
}
