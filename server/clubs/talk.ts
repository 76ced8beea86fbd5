import { randomInt } from 'node:crypto';
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { GameServer } from '../index.ts';
import type { Club } from './records.ts';

/* What residents of clubs say. */

type Topic =
  'hello' | 'welcome' | 'thanks' | 'askHint' | 'giveHint' | 'solved' | 'stuck' | 'weekWon' | 'weekLost' | 'smallTalk';

/** Where any of the words falls, one of the lines fits. */
interface Answer {
  to: string[];
  say: string[];
}

type Lines = Record<Topic, string[]> & { answers: Answer[] };

let lines: Lines | undefined;

function read(): Lines {
  lines ??= JSON.parse(readFileSync(join(import.meta.dirname, 'chat.json'), 'utf8')) as Lines;
  return lines;
}

/** A line that the club hasn't heard for the longest time: each comes again only when the others have had their turn. */
function pick(server: GameServer, club: Club, topic: string, from: readonly string[]): string {
  const said = server.table<string[]>('said');
  const id = `${club.id}/${topic}`;
  const heard = (said.get(id) ?? []).filter((line) => from.includes(line));
  const fresh = from.filter((line) => !heard.includes(line));
  const line = fresh[randomInt(Math.max(1, fresh.length))] ?? heard[0] ?? '';
  said.set(id, [...heard.filter((other) => other !== line), line]);
  return line;
}

export function lineOn(server: GameServer, club: Club, topic: Exclude<Topic, 'smallTalk'>, name = ''): string {
  return pick(server, club, topic, read()[topic]).replace('{name}', () => name);
}

/** Into so many shares goes what residents tell of themselves. */
const SHARES = 10;

/** Everybody has something else to tell of themselves, and always the same. */
export function smallTalkOf(server: GameServer, club: Club, residentId: string): string {
  const share = Number(residentId) % SHARES;
  const own = read().smallTalk.filter((_, i) => i % SHARES === share);
  return pick(server, club, `smallTalk ${share}`, own);
}

/** What there is to say to a message; for most there is nothing. */
export function answerTo(server: GameServer, club: Club, message: string): string | undefined {
  const words = new Set(message.toLowerCase().match(/[a-z]+/g));
  const { answers } = read();
  const fitting = answers.findIndex(({ to }) => to.some((word) => words.has(word)));
  const answer = answers[fitting];
  return answer && pick(server, club, `answer ${fitting}`, answer.say);
}
