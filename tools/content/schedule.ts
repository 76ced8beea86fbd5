import { Obstacle } from '../Obstacle.ts';
import { isOneSentence, isScarce, openingOf, type Quote } from './quotes.ts';
import { type Random, randomFrom } from './random.ts';

/** Days from one quote of a speaker to the next. */
export const SPEAKER_REST = 50;
const TRIES = 50;

/** Whether two quotes may follow one another: neither mood nor form is ever the same on two days running. */
export function isChange(yesterday: Quote, today: Quote): boolean {
  return (
    yesterday.mood !== today.mood &&
    openingOf(yesterday) !== openingOf(today) &&
    !(isOneSentence(yesterday) && isOneSentence(today))
  );
}

/** Puts new quotes into the order of their days, behind those that are out. */
export function arrange(quotes: Quote[], out: Quote[]): Quote[] {
  // It takes some luck that the last ones fit too.
  for (let seed = 1; seed <= TRIES; seed++) {
    const order = tryOrder(quotes, out, randomFrom(seed));
    if (order) return order;
  }
  throw new Obstacle('Some quotes find no day: they need more speakers, or more of another mood between them.');
}

function tryOrder(quotes: Quote[], out: Quote[], random: Random): Quote[] | undefined {
  const order = [...out];
  const left = new Set(quotes);
  const share = quotes.filter(isOneSentence).length / quotes.length;
  let oneSentences = 0;
  while (left.size > 0) {
    const next = choose([...left]);
    if (!next) return undefined;
    left.delete(next);
    order.push(next);
    if (isOneSentence(next)) oneSentences++;
  }
  return order.slice(out.length);

  /** Whoever has most left to say speaks first, or the rests would not suffice. */
  function choose(quotes: Quote[]): Quote | undefined {
    const yesterday = order.at(-1);
    const resting = new Set(order.slice(1 - SPEAKER_REST).map(({ speaker }) => speaker));
    const [moods, speakers] = [countBy(quotes, 'mood'), countBy(quotes, 'speaker')];
    const isReliefDue = oneSentences < share * (order.length - out.length + 1);
    const worth = (quote: Quote) => [
      moods.get(quote.mood) ?? 0,
      speakers.get(quote.speaker) ?? 0,
      isScarce(quote) ? 0 : 1,
      isOneSentence(quote) === isReliefDue ? 1 : 0,
      random(),
    ];
    return quotes
      .filter((quote) => !resting.has(quote.speaker) && (!yesterday || isChange(yesterday, quote)))
      .map((quote) => ({ quote, worth: worth(quote) }))
      .sort((a, b) => compare(b.worth, a.worth))[0]?.quote;
  }
}

function countBy(quotes: Quote[], key: 'mood' | 'speaker'): Map<string, number> {
  const counts = new Map<string, number>();
  for (const quote of quotes) counts.set(quote[key], (counts.get(quote[key]) ?? 0) + 1);
  return counts;
}

function compare(a: number[], b: number[]): number {
  const i = a.findIndex((value, i) => value !== b[i]);
  return i < 0 ? 0 : a[i] - b[i];
}
