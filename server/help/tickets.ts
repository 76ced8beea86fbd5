import { createHash } from 'node:crypto';
import type { Settings } from '../../wire/Settings.ts';
import type { Data } from '../../wire/signing.ts';
import { LONGEST_MESSAGE } from '../../wire/support.ts';
import { type GameServer, Refusal } from '../index.ts';
import type { Player } from '../players.ts';
import { intOf, textOf } from '../values.ts';

/*
 * What players want from the support. Behind it stands whoever runs these servers: each ticket is a text file in their
 * data folder, and what they write at its end reaches the player as the answer.
 */

/** The player's words, and what was answered to them. */
interface Said {
  /** As it stands in the file. */
  said: string;
  /** What stood below it when the player was last told of it. */
  heard?: string;
  /** Likewise in older tickets, but only what stood below its last quotation. */
  taken?: string;
}

/** With what the player has said last. Times are unix seconds. */
export interface Ticket extends Said {
  id: number;
  playerId: string;
  /** What the support desk calls the player. */
  requesterId: number;
  name: string;
  question: string;
  /** By this the same photo is known again. */
  picture?: string;
  createdAt: number;
  notes: Note[];
  /** What they had said before, the newest last. */
  earlier?: Said[];
}

interface Note {
  id: number;
  isPlayers: boolean;
  text: string;
  picture?: string;
  /** A file of the content server, to which the text leads. */
  file?: string;
  at: number;
}

/** The support desk's own id there. The first ones have a meaning of their own for games. */
const DESK = 7;
/** Below this line, the answer is written. */
const ANSWER = 'Your answer:';
const NO_ANSWER = new RegExp(`\\n${ANSWER}\\s*$`);
const ASKING = new RegExp(`^${ANSWER}|\\n${ANSWER}$`, 'g');
/** Above what a player has said. Each has its number, by which it is told from those that the support quotes. */
const HEADING = '^.*, [\\d-]{10} [\\d:]{5} UTC(?:, message \\d+)?:$';
const HEADINGS = new RegExp(HEADING, 'gm');
/** With what was said, and the line below it. */
const SAID = new RegExp(`(${HEADING})\\n(?:>.*\\n?)*\\n?(?:${ANSWER}\\s*)?`, 'gm');

/** Whoever writes on without end fills the files in which the support looks for others. */
const MOST_A_DAY = 50;
const DAY = 86_400;

const messageOf = (text: unknown) => textOf(text, LONGEST_MESSAGE);

/** Counts what the player tells us today. */
function count(server: GameServer, playerId: string): void {
  const table = server.table<{ day: number; count: number }>('messagesToUs');
  const day = Math.floor(server.second() / DAY);
  const known = table.get(playerId);
  const before = known?.day === day ? known.count : 0;
  if (before === MOST_A_DAY) throw new Refusal();
  table.set(playerId, { day, count: before + 1 });
}

const tableOf = (server: GameServer) => server.table<Ticket>('tickets');
const fileOf = (id: number) => `tickets/${id}.txt`;
const keep = (server: GameServer, ticket: Ticket) => tableOf(server).set(`${ticket.id}`, ticket);

/** The newest last: by their ids as texts, 10000 would stand before 9999. */
export function ticketsOf(server: GameServer, playerId: string): Ticket[] {
  return tableOf(server)
    .having('playerId', playerId)
    .sort((a, b) => a.id - b.id);
}

/** The player's own one with this id. */
export function ticketBy(server: GameServer, player: Player, id: unknown): Ticket | undefined {
  const ticket = tableOf(server).get(`${id}`);
  return ticket?.playerId === player.qvId ? ticket : undefined;
}

/** In seconds: who says the same within it has not heard that it has arrived. */
const REPEATED = 3600;

export function openTicket(server: GameServer, player: Player, data: Data, picture?: Uint8Array): Ticket {
  const question = messageOf(data.msg);
  const last = ticketsOf(server, player.qvId).at(-1);
  const mark = markOf(picture);
  const isSame = last?.question === question && last.picture === mark;
  if (isSame && last.notes.length === 0 && server.second() - last.createdAt < REPEATED) return last;
  count(server, player.qvId);
  const counts = server.table<number>('counts');
  const id = (counts.get('tickets') ?? 1000) + 1;
  counts.set('tickets', id);
  const name = line(data.cn) || 'A player';
  const ticket: Ticket = {
    ...{ id, name, question, playerId: player.qvId, requesterId: intOf(player.syncId), createdAt: server.second() },
    picture: mark,
    notes: [],
    said: '',
  };
  server.papers.write(fileOf(id), headOf(ticket, player, data));
  writeDown(server, ticket, question, data, picture);
  keep(server, ticket);
  return ticket;
}

const markOf = (picture?: Uint8Array) => picture && createHash('sha256').update(picture).digest('hex');

function headOf({ id, name }: Ticket, player: Player, data: Data): string {
  const { ce, p, pnp, m, o, v, cc, bi } = Object.fromEntries(
    Object.entries(data).map(([key, text]) => [key, line(text)]),
  );
  const level = `${p}`.split('^')[1] || '1';
  return `Ticket ${id}

From: ${line(name)} <${ce}>
User ID: ${player.syncId}${pnp === '1' ? ', has paid' : ''}
Game: level ${level}, build ${v}
Phone: ${m}, system ${o}, ${cc}
The bot's guess: ${bi || 'none'}

What you write at the end of this file reaches the player as your answer, word for word.
`;
}

/** Nobody can write a line of the file that isn't marked as theirs. */
const line = (text: unknown) => textOf(text).replace(/\s+/g, ' ').trim();

/** With the time, as whoever runs the servers reads what players write. */
function quote(server: GameServer, text: string, which = ''): string {
  const date = new Date(server.now()).toISOString().slice(0, 16).replace('T', ' ');
  const lines = text.split(/\r\n?|[\n\u2028\u2029]/).map((one) => `> ${one}\n`);
  return `${date} UTC${which}:\n${lines.join('')}`;
}

const FEEDBACK = 'feedback.txt';
const USER = 'User ID ';

/** What a player thinks of the game. Nobody answers it. */
export function keepFeedback(server: GameServer, { qvId, syncId }: Player, text: unknown): void {
  count(server, qvId);
  server.papers.append(FEEDBACK, `${USER}${syncId}, ${quote(server, messageOf(text))}\n`);
}

export function feedbackOf(server: GameServer, accounts: Player[]): string[] {
  const found: string[] = [];
  eachFeedback(server, accounts, (said) => {
    found.push(Buffer.from(said, 'latin1').toString());
    return said;
  });
  return found;
}

export const removeFeedback = (server: GameServer, accounts: Player[]) => eachFeedback(server, accounts, () => '');

/** Puts what `revise` answers in the place of all that a player has said, under whichever account. The file is long. */
function eachFeedback(server: GameServer, accounts: Player[], revise: (said: string) => string): void {
  const own = new Set(accounts.map(({ syncId }) => syncId));
  server.papers.revise(FEEDBACK, USER, (piece) => {
    const all = piece.split(/^(?=User ID )/m);
    return all.map((said) => (own.has(said.slice(USER.length, said.indexOf(','))) ? revise(said) : said)).join('');
  });
}

function writeDown(server: GameServer, ticket: Ticket, text: string, data: Data, picture?: Uint8Array): void {
  const { id, notes, said, heard, taken, earlier = [] } = ticket;
  // The question's own photo stays.
  const number = notes.length + (said && ticket.picture ? 1 : 0);
  const file = `${id}-${number}.jpg`;
  if (picture) server.papers.write(`tickets/${file}`, picture);
  const before = server.papers.read(fileOf(id)) ?? '';
  const which = `, message ${(before.match(HEADINGS)?.length ?? 0) + 1}`;
  if (said) ticket.earlier = [...earlier, { said, heard, taken }];
  ticket.said = quote(server, picture ? `${text}\n(with the picture ${file})` : text, which);
  ask(server, ticket, ticket.said);
  // The last things that have happened in the game, for whoever looks for a fault.
  server.papers.write(`tickets/${id}-events.txt`, `${data.t ?? ''}`.replaceAll('^', '\n'));
  ticket.heard = '';
}

/** Whoever finds several questions answers them all at one place. */
function ask(server: GameServer, { id, name }: Ticket, said: string): void {
  const [end] = server.papers.read(fileOf(id))?.match(NO_ANSWER) ?? [];
  server.papers.append(fileOf(id), `\n${line(name)}, ${said}\n${ANSWER}\n`, end);
}

/**
 * The player adds something. What is said twice, since an answer was lost, stands there once: also when the support desk has
 * written meanwhile, which the player hasn't read.
 */
export function addNote(server: GameServer, ticket: Ticket, data: Data, picture?: Uint8Array): Note {
  const text = messageOf(data.msg);
  const last = ticket.notes.at(-1);
  const mark = markOf(picture);
  const isSame = last?.isPlayers && last.text === text && last.picture === mark;
  if (isSame && server.second() - last.at < REPEATED) return last;
  count(server, ticket.playerId);
  takeAnswer(server, ticket);
  writeDown(server, ticket, text, data, picture);
  return note(server, ticket, { text, picture: mark, isPlayers: true });
}

/** The support desk has something to say, maybe of a file of the content server. */
export function answer(server: GameServer, ticket: Ticket, text: string, file?: string): void {
  note(server, ticket, { text, file, isPlayers: false });
}

function note(server: GameServer, ticket: Ticket, said: Omit<Note, 'id' | 'at'>): Note {
  const added = { id: ticket.id * 1000 + ticket.notes.length + 1, ...said, at: server.second() };
  ticket.notes.push(added);
  keep(server, ticket);
  return added;
}

/** What follows a piece of text that stands at this place, also where an editor has cut the blanks at its lines' ends. */
function behind(text: string, piece: string, start = 0): string | undefined {
  let at = start;
  for (const [i, one] of piece.split('\n').entries()) {
    if (i > 0) {
      const end = text.indexOf('\n', at);
      if (end < 0 || text.slice(at, end).trim()) return undefined;
      at = end + 1;
    }
    const words = one.trimEnd();
    if (!text.startsWith(words, at)) return undefined;
    at += words.length;
  }
  return text.slice(at);
}

/** Likewise, where it first stands at the beginning of a line. */
function below(text: string, piece: string): string | undefined {
  const all = `\n${text}`;
  const [first = ''] = piece.split('\n', 1);
  const beginning = `\n${first.trimEnd()}`;
  for (let at = all.indexOf(beginning); at >= 0; at = all.indexOf(beginning, at + 1)) {
    const rest = behind(all, piece, at + 1);
    if (rest !== undefined) return rest;
  }
  return undefined;
}

/** Without the line that asks for it. */
const bare = (text: string) => text.trim().replace(ASKING, '').trim();

/** Some write in the place of the line that asks for it or above it, others change what stands further up. */
function answerIn(text: string, said: string): string {
  const asked = text.lastIndexOf(`\n${ANSWER}`);
  const last = below(text, said) ?? (asked < 0 ? '' : text.slice(asked));
  const start = text.length - last.length;
  // The player was told that it has failed, or nothing. Where a heading comes again, the support quotes it.
  const isLost = (heading: string, at: number) => text.indexOf(heading) === start + at;
  return bare(last.replace(SAID, (all, heading, at) => (isLost(heading, at) ? '\n' : all)));
}

/**
 * Looks for what somebody has written at the file's end since. What they have changed comes once more, as it is now. Whoever
 * had the file open while the player wrote has saved it without their words: these are written down again.
 */
export function takeAnswer(server: GameServer, ticket: Ticket): void {
  const text = server.papers.read(fileOf(ticket.id))?.replaceAll('\r\n', '\n') ?? '';
  const name = line(ticket.name);
  const all = [...(ticket.earlier ?? []), ticket];
  const last = all.findLast(({ said }) => text.includes(`\n${name}, ${said.split('\n', 1)}`)) ?? ticket;
  const end = answerIn(text, `${name}, ${last.said}`);
  const { heard, taken } = last;
  const more = heard === undefined && taken ? below(end, bare(taken)) : behind(end, heard ?? '');
  const news = more === undefined || /^\S/.test(more) ? end : bare(more);
  if (news) {
    last.heard = end;
    answer(server, ticket, news);
  }
  for (const { said } of all.slice(all.indexOf(last) + 1)) ask(server, ticket, said);
}

/**
 * In messages: so many that nobody honest loses a question by it. All are read whenever the player looks for answers, and
 * others wait: somebody may have been many guests.
 */
const MOST_JOINED = 500;

/** A guest has logged in to an account of their own: their questions come along, except what guests have asked long ago. */
export function joinTickets(server: GameServer, guestId: string, { qvId: accountId, syncId }: Player): void {
  const all = [accountId, guestId].flatMap((id) => ticketsOf(server, id)).sort((a, b) => b.id - a.id);
  let count = 0;
  for (const ticket of all) {
    const isOwn = ticket.requesterId === intOf(syncId);
    const playerId = isOwn || count < MOST_JOINED ? accountId : guestId;
    if (ticket.playerId !== playerId) keep(server, { ...ticket, playerId });
    count += 1 + ticket.notes.length;
  }
}

/** Takes a ticket away, with all that was written about it. */
export function removeTicket(server: GameServer, { id, notes }: Ticket): void {
  tableOf(server).delete(`${id}`);
  server.papers.remove(fileOf(id));
  server.papers.remove(`tickets/${id}-events.txt`);
  for (let number = 0; number <= notes.length + 1; number++) server.papers.remove(`tickets/${id}-${number}.jpg`);
}

// As games read them.

const iso = (second: number) => new Date(second * 1000).toISOString();

export function writeTicket({ id, requesterId, question, createdAt }: Ticket): string {
  const at = iso(createdAt);
  return JSON.stringify({
    id,
    requester_id: requesterId,
    source: 2,
    status: 2,
    company_id: 0,
    subject: question.slice(0, 80),
    description_text: question,
    created_at: at,
    updated_at: at,
    tags: [],
  });
}

/** Files lie where the player reaches these servers now. */
export function noteFor({ id: ticket_id, requesterId }: Ticket, note: Note, { contentUrl }: Settings) {
  const { id, isPlayers, text, file, at } = note;
  const body = file ? `${text} ${contentUrl}/${file}` : text;
  const user_id = isPlayers ? requesterId : DESK;
  return { body, body_text: body, id, private: false, user_id, ticket_id, created_at: iso(at), updated_at: iso(at) };
}
