import { Obstacle } from '../Obstacle.ts';
import { dateOf } from './dailyPuzzles.ts';
import { isScarce, type Quote, suits } from './quotes.ts';
import { randomFrom } from './random.ts';

/** Days from one quote of a speaker to the next. */
export const SPEAKER_REST = 50;
const TRIES = 10_000_000;
/** How much harm a swap may do at first, in faults. */
const HEAT = 0.1;

/** Whether two quotes may follow one another: neither mood nor form is ever the same on two days running. */
export function isChange(yesterday: Quote, today: Quote): boolean {
  return (
    yesterday.mood !== today.mood &&
    yesterday.opening !== today.opening &&
    !(yesterday.isOneSentence && today.isOneSentence)
  );
}

/** Puts new quotes into the order of their days, behind those that are out. */
export function arrange(quotes: Quote[], out: Quote[]): Quote[] {
  const random = randomFrom(quotes.length);
  const days = [...out, ...quotes].map((_, i) => dateOf(i + 1));
  const free = spread(quotes.filter(({ day }) => !day));
  const order = days.flatMap((date, i) => out[i] ?? quotes.find(({ day }) => day === date) ?? free.shift() ?? []);
  const draw = () => out.length + Math.floor(random() * quotes.length);
  for (let n = 0; n < TRIES && order.length === days.length; n++) {
    if (n % days.length === 0 && !order.some((_, i) => i >= out.length && faultsAt(i))) return order.slice(out.length);
    const [one, other] = [draw(), draw()];
    // Now and then a swap may do harm, less and less often: otherwise the last misfits would find no way out.
    const patience = HEAT * (1 - n / TRIES) * -Math.log(random());
    if (!order[one].day && !order[other].day && gainOf(one, other) > -patience) swap(one, other);
  }
  throw new Obstacle('Some quotes find no day: they need more speakers, or more of another mood between them.');

  function swap(one: number, other: number): void {
    [order[one], order[other]] = [order[other], order[one]];
  }

  function gainOf(one: number, other: number): number {
    const before = faultsAt(one) + faultsAt(other);
    swap(one, other);
    const after = faultsAt(one) + faultsAt(other);
    swap(one, other);
    return before - after;
  }

  function faultsAt(i: number): number {
    const quote = order[i];
    let faults = suits(quote, days[i]) ? 0 : 1;
    if (i > 0 && !isChange(order[i - 1], quote)) faults++;
    if (i + 1 < order.length && !isChange(quote, order[i + 1])) faults++;
    for (let other = Math.max(i + 1 - SPEAKER_REST, 0); other < Math.min(i + SPEAKER_REST, order.length); other++) {
      // The closer they come, the worse, so that each swap can tell where it leads.
      if (other !== i && order[other].speaker === quote.speaker) faults += 2 - (2 * Math.abs(other - i)) / SPEAKER_REST;
    }
    return faults;
  }
}

/** Lets each speaker come evenly often, at last with the quotes that have hardly a word to find. */
function spread(quotes: Quote[]): Quote[] {
  const random = randomFrom(quotes.length);
  const speakers = new Set(quotes.map(({ speaker }) => speaker));
  return [...speakers]
    .flatMap((speaker) => {
      const own = quotes.filter((quote) => quote.speaker === speaker);
      const luck = random();
      return own
        .sort((a, b) => Number(isScarce(a)) - Number(isScarce(b)))
        .map((quote, n) => ({ quote, time: (n + luck) / own.length }));
    })
    .sort((a, b) => a.time - b.time)
    .map(({ quote }) => quote);
}
