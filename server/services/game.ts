import { NEEDS_ALL } from '../../wire/refusals.ts';
import type { Data } from '../../wire/signing.ts';
import { findPaidTwice } from '../claims.ts';
import { find, type Game, readWallet, recover, stampAnew } from '../games.ts';
import { type GameServer, Refusal } from '../index.ts';
import { framesOf } from '../seasons.ts';
import { stampSetsAt } from '../stampSets.ts';
import { intOf } from '../values.ts';
import type { Held } from './uea.ts';

/** What a game tells of itself: `lib/GameSyncConfig.ts` knows it by its long names. */
const told = 'pc ip mpp bw bbl blc ws so mu un pic ndt ndr dcq ldc dcdp na fc'.split(' ');
/** What players have got once, they have on all devices. */
const lasting = ['ip', 'na', 'fc'];

/** Takes in what has changed in a game, and answers with what has changed elsewhere. */
export function sg(data: Data, server: GameServer) {
  const { id, player, game, requests, keep } = find(data, server);
  const start = `${data.lrts}`;
  const known = requests.find((request) => request.start === start);
  // The network has doubled it, and the game may hear this answer alone.
  if (known?.answer) return known.answer;
  const isCurrent = Number(data.ls) === game.stamp;
  // One that comes after all is refused: the game may not have heard that it is to send its coins anew.
  if (known || (data.pr && !isCurrent)) throw new Refusal({ e: NEEDS_ALL });

  if (data.hw && !player.joined) recover(game, intOf(data.ls), readWallet(data.hw));
  // What was paid to the guest that they were is no claim of the account's.
  book(game, data, player.joined ? 0 : findPaidTwice(server, id, data.qcl));
  // Another device has come further: there the player goes on.
  const isBehind = !isCurrent && intOf(data.pc) < intOf(game.progress.pc);
  for (const key of told.filter((key) => key in data)) {
    if (lasting.includes(key)) game.progress[key] ||= data[key];
    else if (key === 'dcq') game.progress.dcq = joinQuotes(game.progress.dcq, data.dcq);
    else if (!isBehind) game.progress[key] = data[key];
  }
  stampAnew(game, server);

  const facts = Object.fromEntries(lasting.map((key) => [key, game.progress[key]]));
  const lueu = server.table<Held>('experiments').get(player.syncId)?.changedAt ?? 0;
  const days = isCurrent ? {} : daysOf(game, intOf(data.dcd), server);
  const news = isBehind ? progressOf(game, player.syncId, server) : facts;
  const answer = { ...news, ...days, ...game.wallet, cs: player.created, lueu };
  const reply = { lrts: start, ls: `${game.stamp}`, sa: `${isBehind}`, g: JSON.stringify(answer) };
  requests.push({ start, answer: reply });
  keep();
  return reply;
}

/** All that another device needs to go on, with what the player has collected. */
function progressOf({ progress }: Game, syncId: string, server: GameServer) {
  return { ...progress, scr: stampSetsAt(intOf(progress.pc)), ...framesOf(syncId, server) };
}

/** Daily challenges count on all devices, whatever the level there is. */
function daysOf({ progress }: Game, today: number, server: GameServer) {
  return { dcq: progress.dcq, dcs: streakOf(`${progress.dcq ?? ''}`, today, server.now()) };
}

/** One for each day of 27 years. Whoever tells of more has made them up, and others would wait while they are joined. */
const MOST_QUOTES = 10_000;

/** Each is told with its day, counted from the beginning of 2022: "12:1826;7:1827". */
function joinQuotes(...lists: unknown[]): string {
  const all = lists.flatMap((quotes) => `${quotes ?? ''}`.split(';', MOST_QUOTES));
  return [...new Set(all)].filter(Boolean).slice(0, MOST_QUOTES).join(';');
}

/** How many days in a row the player has collected quotes, until today or yesterday: by the game's day, if it can be one. */
function streakOf(quotes: string, told: number, now: number): number {
  const date = new Date(now);
  const ours = (Date.UTC(date.getFullYear(), date.getMonth(), date.getDate()) - Date.UTC(2022, 0, 1)) / 86_400_000;
  const isKnown = Math.abs(told - ours) <= 1;
  const today = isKnown ? told : ours;
  // A device's clock may have been ahead. Where the player's day isn't known, it may be tomorrow there.
  const latest = isKnown ? today : today + 1;
  const all = quotes.split(';').map((quote) => Number(quote.split(':')[1] ?? 0));
  const days = new Set(all.filter((day) => day <= latest));
  const last = Math.max(...days);
  let first = last;
  while (first > 0 && days.has(first - 1)) first--;
  return last >= today - 1 ? last - first + 1 : 0;
}

function book({ wallet }: Game, { ci, cd, nhc, whc, bhc }: Data, paidTwice: number): void {
  const add = (key: keyof Game['wallet'], change: number) => {
    wallet[key] = Math.max(0, wallet[key] + change);
  };
  add('ca', intOf(ci) - intOf(cd) - paidTwice);
  add('nhi', intOf(nhc));
  add('whi', intOf(whc));
  add('bhi', intOf(bhc));
}

/** Tells what has become of a request. One that hasn't come by now isn't booked any more: the game sends it anew. */
export function srf(data: Data, server: GameServer) {
  const { game, requests, keep } = find(data, server);
  const start = `${data.lrts}`;
  const request = requests.find((one) => one.start === start);
  if (!request) {
    requests.push({ start });
    keep();
  }
  return { e: JSON.stringify({ ...game.wallet, ...(!request?.answer && { ca: -1 }) }) };
}
