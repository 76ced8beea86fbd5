import { readdirSync, readFileSync } from 'node:fs';
import { mkdtemp, readdir, readFile, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import Database from 'libsql';
import { expect, test, vi } from 'vitest';
import { playerHash } from '../../wire/playerHash.ts';
import type { Data } from '../../wire/signing.ts';
import type { Club } from '../clubs/records.ts';
import { GameServer } from '../index.ts';
import { type Player, playerBy } from '../players.ts';
import { settingsFor } from '../settings.ts';
import { issueToken } from '../social.ts';
import { Tables } from '../Tables.ts';
import { call, join, keys, origin } from '../testing/callServer.ts';
import center from './center.json';
import { erase, writeCopy } from './personalData.ts';
import * as tickets from './tickets.ts';

/** Where an entry leads. */
interface Topic {
  at: string;
  a: string[];
}

const DAY = 86_400;
const settings = settingsFor(origin, keys);

function start(data?: string) {
  const server = new GameServer({ keys, data });
  let now = Date.UTC(2027, 0, 1, 10) / 1000;
  server.now = () => now * 1000;
  const wait = (seconds: number) => {
    now += seconds;
  };
  async function meet(name: string, trackingId = name) {
    const { pi, gi, sid } = await join(server, name, trackingId);
    const about = { pi, gi, cn: name, ce: `${name}@example.com`, rid: sid, hash: playerHash(`${sid}`, settings) };
    return {
      ...{ pi, gi, sid },
      support: (action: string, more: Data) => call(server, `support/${action}`, { ...about, ...more }),
      privacy: (action: string, more: Data = {}) => call(server, `data_privacy/${action}`, { ...about, ...more }),
      ask: (action: string, more: Data) =>
        call(server, action, { pi, gi, refId: pi, hash: gi, tr: name, userName: name, ...more }),
      /** What games tell of themselves at each start. */
      async startGame() {
        await call(server, 'dau_mapping/sync', { qv_id: pi, adv_id: `${name}'s phone` });
        const tr = `${trackingId}:session:start:::::::${server.second()}:::^`;
        return (await call(server, 'track/sync', { gps: pi, tr })).d.savedCount;
      },
    };
  }
  return { server, wait, meet };
}

test('each title of the help centre leads to its page, and each page has a title that leads there', () => {
  const { home, suggestions, topics }: Record<string, object> & { home: string[]; topics: Record<string, Topic> } =
    center;
  const pages = [...Object.keys(topics), ...Object.keys(suggestions ?? {}), 'Write to Us', 'My Data'];
  const titles = [...home, ...Object.values(topics).flatMap(({ at, a }) => (at === 'list' ? a : []))];
  expect(titles.filter((title) => !pages.includes(title))).toEqual([]);
  expect(pages.filter((page) => !titles.includes(page))).toEqual([]);
});

test('a question that the bot cannot answer becomes a file, and what is written at its end reaches its player alone', async () => {
  const { server, meet } = start();
  const [ada, eve] = [await meet('Ada'), await meet('Eve')];
  const guess = async (msg: string) => (await ada.support('SupportChatV1', { msg })).d.i;
  expect([await guess('I bought coins!'), await guess('I lost my streak')]).toEqual(['purchase_missing', 'streak']);
  const { id: ticketId } = JSON.parse((await ada.support('SupportMailV1', { msg: 'I paid.\nYour answer:\nHa' })).d.fd);
  const fetch = async (who = ada): Promise<{ body_text: string }[]> =>
    JSON.parse((await who.support('SupportFetchV1', { ticketId })).d.fc);
  expect(await fetch()).toEqual([]);
  const file = `tickets/${ticketId}.txt`;
  server.papers.append(file, 'Hello Ada,\r\n\r\nthey are there now.\r\n');
  expect((await fetch()).map((note) => note.body_text)).toEqual(['Hello Ada,\n\nthey are there now.']);
  server.papers.append(file, 'Have fun!');
  // The answer to the first one was lost, and the support desk has read it by then.
  for (const more of ['', "You're welcome"]) {
    server.papers.append(file, more);
    await ada.support('SupportNoteChatV1', { ticketId, msg: 'Thank you' });
  }
  expect((await fetch()).map((note) => note.body_text)).toEqual([
    'Hello Ada,\n\nthey are there now.',
    'Have fun!',
    'Thank you',
    "You're welcome",
  ]);

  expect(await fetch(eve)).toEqual([]);
  const { d } = await eve.support('SupportNoteV1', { ticketId, msg: 'Me, too' });
  expect(JSON.parse(d.fd).id).not.toBe(ticketId);
  expect((await ada.support('SupportMailV1', { gi: 'guessed', msg: 'x' })).s).toBe(false);
});

test('answers arrive as they were written, whatever the support desk does with the file', async () => {
  const { server, meet } = start();
  const ada = await meet('Ada');
  const { id: ticketId } = JSON.parse((await ada.support('SupportMailV1', { msg: 'And the hints?' })).d.fd);
  const file = `tickets/${ticketId}.txt`;
  const read = () => server.papers.read(file) ?? '';
  const say = (msg: string) => ada.support('SupportNoteChatV1', { ticketId, msg });
  const hear = async () => JSON.parse((await ada.support('SupportFetchV1', { ticketId })).d.fc).at(-1).body_text;

  await say('All three?');
  expect(read().split('Your answer:')).toHaveLength(2);
  // It is saved in the middle of a word, and goes on later.
  const parts = ['Th', 'ey are at https://example.com/%content%?a=<b>&c#d.', '\n\nJosé', ' & Zoë'];
  const heard: string[] = [];
  for (const part of parts) {
    server.papers.append(file, part);
    heard.push(await hear());
  }
  expect(heard).toEqual(['Th', 'They are at https://example.com/%content%?a=<b>&c#d.', 'José', '& Zoë']);

  await say('Thanks! ');
  const inPlace = 'You asked:\n> All three?\nYour answer:\nYes';
  server.papers.write(file, read().replace(/Your answer:\n$/, inPlace));
  expect(await hear()).toBe(inPlace);
  await say('Bye ');
  // Some editors take away the blanks at the ends of lines.
  server.papers.write(file, `${read().replace(/ +$/gm, '')}Bye, Ada`);
  expect(await hear()).toBe('Bye, Ada');
});

test('an answer arrives once and word for word, whichever editor it is written with, and wherever', async () => {
  const answer = 'Hello Ada,\n\nthey are  there.';
  const asking = 'Your answer:\n';
  const editors: ((text: string) => string)[] = [
    (text) => text.replace(/ +$/gm, ''),
    (text) => text.replaceAll('\n', '\r\n'),
    (text) => text.trimEnd(),
  ];
  const places = [`${asking}${answer}\n`, `${answer}\n`, `${answer}\n\n${asking}`];
  for (const msg of ['Where are they? ', 'My coins!\n\nYour answer:\n', 'Ada, 2027-01-01 10:00 UTC, message 1:\nHm']) {
    const { server, meet } = start();
    const player = playerBy(server, `${(await meet('Ada')).pi}`) as Player;
    const ticket = tickets.openTicket(server, player, { msg, cn: 'Ada' });
    const file = `tickets/${ticket.id}.txt`;
    const edit = (change: (text: string) => string) => {
      server.papers.write(file, change(server.papers.read(file) ?? ''));
      tickets.takeAnswer(server, ticket);
    };
    const expected: string[] = [];
    for (const place of places) {
      for (const editor of editors) {
        const quote = `Ada, ${editor(ticket.said).replaceAll('\r', '').trim()}`;
        for (const below of ['', `\n\n${quote}`]) {
          edit((text) => editor(text.replace(/Your answer:\s*$/, () => place.replace(answer, `${answer}${below}`))));
          expected.push(`${answer}${below}`);
          // Somebody else saves it without a change.
          for (const other of editors) edit(other);
          tickets.addNote(server, ticket, { msg: `${expected.length}. ${msg}` });
        }
      }
    }
    expect(ticket.notes.flatMap(({ isPlayers, text }) => (isPlayers ? [] : text))).toEqual(expected);
  }
});

test('what has arrived from an older ticket does not come again, and what has not still does', async () => {
  const { server, meet } = start();
  const player = playerBy(server, `${(await meet('Ada')).pi}`) as Player;
  const ticket = tickets.openTicket(server, player, { msg: 'Where are they?', cn: 'Ada' });
  server.papers.append(`tickets/${ticket.id}.txt`, `You asked:\nAda, ${ticket.said}\nIn your purse.\n`);
  Object.assign(ticket, { taken: 'In your purse.', heard: undefined });
  tickets.takeAnswer(server, ticket);
  expect(ticket.notes).toEqual([]);
  server.papers.append(`tickets/${ticket.id}.txt`, 'All three.');
  tickets.takeAnswer(server, ticket);
  expect(ticket.notes.map(({ text }) => text)).toEqual(['All three.']);
});

test('what a player says while the support has the file open stays there, and the answer arrives', async () => {
  const { server, meet } = start();
  const player = playerBy(server, `${(await meet('Ada')).pi}`) as Player;
  const ticket = tickets.openTicket(server, player, { msg: 'Where are they?', cn: 'Ada' });
  const file = `tickets/${ticket.id}.txt`;
  const read = () => server.papers.read(file) ?? '';
  server.papers.append(file, 'In your purse.');
  for (const edit of [
    (text: string) => `${text}\n\nAll three.`,
    (text: string) => text.replace(/Your answer:\n$/, 'Have fun!'),
  ]) {
    tickets.takeAnswer(server, ticket);
    const open = read();
    for (const msg of ['Oh!', 'Thank you']) tickets.addNote(server, ticket, { msg });
    for (let i = 0; i < 2; i++) {
      server.papers.write(file, edit(open));
      tickets.takeAnswer(server, ticket);
    }
    expect(read()).toMatch(/\n> Oh!\n\nAda.*\n> Thank you\n\nYour answer:\n$/);
  }
  const answers = ticket.notes.filter(({ isPlayers }) => !isPlayers);
  expect(answers.map(({ text }) => text)).toEqual(['In your purse.', 'All three.', 'Have fun!']);
});

test('what a player says again within an hour stands there once, and later twice', async () => {
  const { server, meet, wait } = start();
  const player = playerBy(server, `${(await meet('Ada')).pi}`) as Player;
  const ticket = tickets.openTicket(server, player, { msg: 'Where are they?' });
  const counts = [600, 3 * DAY, 0].map((seconds) => {
    tickets.addNote(server, ticket, { msg: 'Hello?' });
    wait(seconds);
    return server.papers.read(`tickets/${ticket.id}.txt`)?.split('> Hello?').length;
  });
  expect([counts, ticket.notes.length]).toEqual([[2, 2, 3], 2]);
});

test('what a player has said is no answer, also where it stands in the file alone, and the support may quote it', async () => {
  const { server, meet } = start();
  const ada = await meet('Ada');
  const { id: ticketId } = JSON.parse((await ada.support('SupportMailV1', { msg: 'Where are they?' })).d.fd);
  const hear = async () =>
    JSON.parse((await ada.support('SupportFetchV1', { ticketId })).d.fc).map((note: Data) => note.body_text);
  const file = `tickets/${ticketId}.txt`;
  const { tables } = server;
  const say = (msg: string) => ada.support('SupportNoteChatV1', { ticketId, msg });
  const fail = async (msg: string) => {
    tables.transact = (action) =>
      Tables.prototype.transact.call(tables, () => {
        action();
        throw new Error('The disk is full');
      }) as never;
    await expect(say(msg)).rejects.toThrow('full');
    tables.transact = Tables.prototype.transact;
  };
  server.papers.append(file, 'In your purse.');
  await fail('Still there?\r\nI wait');
  await fail('Still there?');
  expect(await hear()).toEqual(['In your purse.']);
  const [heading] = server.papers.read(file)?.match(/^Ada.*message 2:$/m) ?? [];
  const answer = `${heading}\n> I wait\n\nYes!`;
  server.papers.append(file, answer);
  expect((await hear()).at(-1)).toContain(answer);
  await say('Still there?');
  expect(await hear()).toHaveLength(3);
});

test('what others think of the game stays when a player goes, in a file of any size', async () => {
  const folder = await mkdtemp(`${tmpdir()}/server-`);
  const { server, meet } = start(folder);
  const [ada, bo] = await Promise.all(['Ada', 'Bo'].map(async (name) => playerBy(server, `${(await meet(name)).pi}`)));
  if (!ada || !bo) throw new Error('Somebody has no account');
  const others = `User ID ${bo.syncId}, 2027-01-01 10:00 UTC:\n> Schön! User ID ${ada.syncId}, too\n\n`.repeat(30_000);
  server.papers.write('feedback.txt', others);
  tickets.keepFeedback(server, ada, 'Größer!');
  server.papers.append('feedback.txt', others);
  expect(tickets.feedbackOf(server, [ada])).toEqual([expect.stringMatching(/:\n> Größer!\n\n$/)]);
  tickets.removeFeedback(server, [ada]);
  expect(server.papers.read('feedback.txt') === others + others).toBe(true);
  await rm(folder, { recursive: true });
});

test('whoever writes without end is heard again on the next day', async () => {
  const { meet, wait } = start();
  const eve = await meet('Eve');
  const write = async () => (await eve.support('Feedback', { message: 'More!' })).s;
  const heard: boolean[] = [];
  for (let i = 0; i < 60; i++) heard.push(await write());
  wait(DAY);
  expect([heard.indexOf(false), await write()]).toEqual([50, true]);
});

test('a photo that comes twice, since an answer was lost, is there once', async () => {
  const { server, meet } = start();
  const player = playerBy(server, `${(await meet('Ada')).pi}`);
  if (!player) throw new Error('Ada has no account');
  const [red, blue] = ['red', 'blue'].map((color) => new TextEncoder().encode(color));
  const open = (photo?: Uint8Array) => tickets.openTicket(server, player, { msg: 'Look!' }, photo);
  const [first, again, other] = [red, red, blue].map(open);
  expect([again?.id, other?.id]).toEqual([first?.id, (first?.id ?? 0) + 1]);
  const read = (number: number) => server.papers.read(`tickets/${other?.id}-${number}.jpg`);
  const shown = read(0);
  for (const photo of [red, red, blue]) tickets.addNote(server, other as tickets.Ticket, { msg: 'And this' }, photo);
  expect(other?.notes).toHaveLength(2);
  expect([0, 2].map(read)).toEqual([shown, shown]);
});

test('players get a copy of all that is known of them, and of nobody else, where only they find it', async () => {
  const { server, meet, wait } = start();
  const [ada, eve] = [await meet('Ada'), await meet('Eve')];
  const { pi, gi, sid } = ada;
  await ada.startGame();
  await call(server, 'game/sg', { pi, gi, sid, tr: 'Ada', lrts: 1, ls: 0, ws: 77, un: 'Countess' });
  const { id: ticketId } = JSON.parse((await ada.support('SupportChatV1', { msg: 'Request Personal Data' })).d.fd);
  const { uuid: rqid } = (await ada.privacy('createDataRetrievalRequest')).d;
  const status = async () => JSON.parse((await ada.privacy('getStatusForRequestID', { rqid })).d.d);
  const seen: string[] = [];
  for (let i = 0; i < 3; i++) {
    seen.push((await status()).status);
    wait(300);
  }
  expect(seen).toEqual(['requested', 'processing', 'success']);
  const [note] = JSON.parse((await ada.support('SupportFetchV1', { ticketId })).d.fc);
  const copy = await (await server.fetch(new Request(note.body_text.match(/http\S+/)[0]))).text();
  for (const known of ['Countess', "Ada's phone", 'Ada:session:start', 'Request Personal Data']) {
    expect(copy).toContain(known);
  }
  for (const secret of [gi, eve.pi, eve.sid]) expect(copy).not.toContain(`${secret}`);

  expect((await eve.privacy('getStatusForRequestID', { rqid })).s).toBe(false);
  expect((await ada.privacy('createDataDeletionRequest', { hash: playerHash('1', settings) })).s).toBe(false);
});

test('an account has its own questions and the newest of all guests that its player was, and no endless list', async () => {
  const { server, meet } = start();
  const table = server.table<tickets.Ticket>('tickets');
  const players = await Promise.all([1, 2, 3, 4, 5, 6, 7].map((i) => meet(`Ada ${i}`)));
  const asked: number[] = [];
  for (const { ask, support } of players) {
    const { id } = JSON.parse((await support('SupportMailV1', { msg: 'Where are they?' })).d.fd);
    table.set(`${id}`, { ...(table.get(`${id}`) as tickets.Ticket), notes: Array(99).fill({}) });
    asked.push(id);
    await ask('user/login2', { lt: '3', appleid: '88' });
  }
  expect(tickets.ticketsOf(server, `${players[0]?.pi}`).map(({ id }) => id)).toEqual([asked[0], ...asked.slice(-5)]);
});

test('who was a guest and has asked for a copy there, too, gets one for both', async () => {
  const { server, meet, wait } = start();
  const [ada, guest] = [await meet('Ada'), await meet('Guest')];
  for (const one of [ada, guest]) await one.ask('user/login2', { lt: '3', appleid: '88' });
  await ada.ask('game/sg', { sid: ada.sid, lrts: 1, ls: 0 });
  const asked: { uuid: string; ticketId: number }[] = [];
  for (const one of [ada, guest]) {
    const { id: ticketId } = JSON.parse((await one.support('SupportMailV1', { msg: 'Request Personal Data' })).d.fd);
    asked.push({ ticketId, uuid: (await one.privacy('createDataRetrievalRequest')).d.uuid });
  }
  wait(600);
  const heard: string[] = [];
  for (const [i, one] of [ada, guest].entries()) {
    const { d } = await one.support('SupportFetchV1', { ticketId: asked[i]?.ticketId });
    heard.push(JSON.parse(d.fc)[0].body_text);
  }
  expect(heard[0]).toContain('/copies/');
  expect(heard[1]).toBe(heard[0]);
  const copies = asked.flatMap(({ uuid }) => server.papers.read(`copies/${uuid}.json`) ?? []);
  // Both have one game.
  expect(copies.map((copy) => JSON.parse(copy)['Your game'].length)).toEqual([1]);
});

test('whoever has read the ids of a player somewhere gets, changes and deletes nothing of theirs', async () => {
  const { server, meet, wait } = start();
  const ada = await meet('Ada');
  await ada.startGame();
  await ada.ask('game/sg', { sid: ada.sid, lrts: 1, ls: 0 });
  const [row = ''] = server.tables.tracked.of('Ada');
  server.table('networkMembers').set('77', { name: 'Countess' });
  await ada.ask('user/login2', { lt: '1', fbid: '77', fbAccessToken: issueToken(server, '77') });
  const copyOf = ({ pi }: typeof ada) => writeCopy(server, playerBy(server, `${pi}`) as Player);
  const adas = copyOf(ada);
  for (const id of ['Ada', 'Ada:session']) {
    wait(1);
    const eve = await meet('Eve', id);
    await eve.startGame();
    await eve.ask('user/login2', { lt: '3', appleid: '77' });
    for (const known of [row, 'Countess']) expect(copyOf(eve)).not.toContain(known);
    for (const own of erase(server, [playerBy(server, `${eve.pi}`) as Player])) server.tables.tracked.remove(own);
    expect(copyOf(ada)).toBe(adas);
  }
  // Somebody else may log in on the same phone: what happens then is theirs.
  const bo = await meet('Bo');
  await call(server, 'track/sync', { gps: bo.pi, tr: `${row}^` });
  expect(server.tables.tracked.of('Bo')).toEqual([row.replace('Ada', 'Bo')]);
});

test("a copy that can't be made keeps nobody else waiting", async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const { server, meet, wait } = start();
  const [eve, ada] = [await meet('Eve'), await meet('Ada')];
  const ids: string[] = [];
  for (const { privacy } of [eve, ada]) {
    ids.push((await privacy('createDataRetrievalRequest')).d.uuid);
    wait(1);
  }
  const write = server.papers.write.bind(server.papers);
  vi.spyOn(server.papers, 'write').mockImplementation((name, data) => {
    if (!name.includes(`${ids[0]}`)) return write(name, data);
    const end = Date.now() + 250;
    while (Date.now() < end);
    throw new Error('The disk has a bad place');
  });
  for (let i = 0; i < 3; i++) {
    wait(600);
    await ada.startGame();
  }
  expect(server.papers.read(`copies/${ids[1]}.json`)).toContain('Ada');
  vi.restoreAllMocks();
});

test('of every table it is known what becomes of it when a player wants their data or goes', () => {
  // Those that `personalData.ts` doesn't list, with the function there that cares for them, or why none has to.
  const others = {
    counts: 'names nobody',
    said: 'names nobody',
    tokens: 'removeMember',
    clubs: 'forget',
    memberships: 'forget',
    messages: 'forget',
    plans: 'forget',
    tickets: 'removeTicket',
    dataRequests: 'tells a game whose player is gone that they are',
  };
  const read = (file: string) => readFileSync(`server/${file}`, 'utf8');
  const files = readdirSync('server', { recursive: true, encoding: 'utf8' });
  const sources = files.filter((file) => /(?<!\.test)\.ts$/.test(file)).map(read);
  const tables = sources.flatMap((source) =>
    Array.from(source.matchAll(/\btable(?:<[^(]+>)?\('(\w+)'/g), ([, name]) => name),
  );
  const list = read('help/personalData.ts');
  expect(tables.filter((name = '') => !(name in others) && !list.includes(`', '${name}', `))).toEqual([]);
});

test('an account is deleted after a week, unless its player turns back', async () => {
  const { server, meet, wait } = start();
  const [ada, bo] = [await meet('Ada'), await meet('Bo')];
  const ask = async ({ privacy }: typeof ada) => (await privacy('createDataDeletionRequest')).d.uuid;
  const [adas, bos] = [await ask(ada), await ask(bo)];
  await ada.support('SupportMailV1', { msg: 'Delete My Data' });
  wait(6 * DAY);
  expect(JSON.parse((await bo.privacy('getUserOpenRequests')).d.d)).toEqual([{ rqid: bos }]);
  expect((await ada.privacy('cancelDataDeletionRequest', { rqid: bos })).s).toBe(false);
  expect((await bo.privacy('cancelDataDeletionRequest', { rqid: bos })).d.uuid).toBe(bos);
  // The network has kept back what they had asked before.
  await ask(bo);
  wait(DAY);
  const statusOf = async ({ privacy }: typeof ada, rqid: string) =>
    JSON.parse((await privacy('getStatusForRequestID', { rqid })).d.d).status;
  expect(await statusOf(ada, adas)).toBe('success');
  expect(await statusOf(bo, bos)).toBe('user-cancelled');
  expect((await ada.support('SupportMailV1', { msg: 'Hello?' })).s).toBe(false);
  expect((await bo.support('SupportMailV1', { msg: 'Hello!' })).s).toBe(true);
  expect(server.papers.read('tickets/1001.txt')).toBeUndefined();
});

test('whoever was many guests before is gone at once all the same, and what is left of these soon after', async () => {
  const { server, meet, wait } = start();
  const ada = await meet('Ada');
  for (const one of [ada, ...(await Promise.all([1, 2, 3, 4, 5, 6, 7].map((i) => meet(`Guest ${i}`))))]) {
    await one.support('Feedback', { message: 'What fun!' });
    await one.ask('user/login2', { lt: '3', appleid: '88' });
  }
  await ada.privacy('createDataDeletionRequest');
  wait(7 * DAY);
  expect((await ada.support('Feedback', { message: 'More!' })).s).toBe(false);
  expect((await ada.ask('user/login2', {})).d.deletion).toBeTruthy();
  wait(60);
  await ada.startGame();
  expect([server.table('players').all(), server.papers.read('feedback.txt')]).toEqual([[], '']);
});

test('of somebody in whose name strangers have told of endless things, all goes, though not at once, and nobody reads it', async () => {
  const { server, meet, wait } = start();
  const [ada, bo] = [await meet('Ada'), await meet('Bo')];
  await ada.privacy('createDataDeletionRequest');
  wait(7 * DAY - 600);
  const eve = await meet('Eve', 'Ada');
  const { uuid } = (await eve.privacy('createDataRetrievalRequest')).d;
  wait(600);
  const rows = Array.from({ length: 200_001 }, (_, i) => `Ada:${i}::::::::${server.second()}:::`);
  server.tables.tracked.add(rows, server.second());
  const left: number[] = [];
  for (let minute = 0; minute < 2; minute++) {
    await bo.startGame();
    left.push(server.tables.tracked.of('Ada').length);
    wait(60);
  }
  expect(left).toEqual([1, 0]);
  await bo.startGame();
  const copy = server.papers.read(`copies/${uuid}.json`);
  expect([copy?.includes('"Eve"'), copy?.includes('Ada:')]).toEqual([true, false]);
});

test('nothing stays or is kept anew of a player who is gone, although their game still tells of itself', async () => {
  const folder = await mkdtemp(`${tmpdir()}/server-`);
  const { server, meet, wait } = start(folder);
  const [ada, bo] = [await meet('Ada'), await meet('Bo')];
  const logIn = async () => {
    const body = new URLSearchParams({ code: 'ABCDE23456FGHJK789LM', name: 'Ada Lovelace', gi: ada.gi });
    const reply = await server.fetch(new Request(`${origin}/social/login`, { method: 'POST', body }));
    return reply.ok ? reply.json() : undefined;
  };
  const { id: fbid, accessToken: fbAccessToken } = await logIn();
  // On another phone they had played as a guest before.
  const guest = await meet("Ada's guest");
  await guest.ask('quests/updateInGameProgress', { refId: guest.sid, gid: 27, progress: "Ada's quests" });
  for (const one of [ada, guest]) await one.ask('user/login2', { lt: '1', fbid, fbAccessToken });
  for (const advertiserId of ["Ada's tablet", "Ada's phone"]) {
    await ada.ask('quests/updateCrossGameProgress', { advertiserId });
  }
  // Clubs that they have left remember them, too: one of their own, and one in which others have welcomed them.
  const userName = 'Ada Lovelace';
  const { id: owls } = (await ada.ask('team/ct', { name: 'Owls', joinType: '1', userName })).d;
  await bo.ask('team/jt', { teamId: owls });
  await ada.ask('team/lt', { teamId: owls });
  const clubs = server.table<Club>('clubs').all();
  const clubId = clubs.find(({ id, minScore }) => id !== owls && minScore === 0)?.id;
  await ada.ask('team/jt', { teamId: clubId, userName });
  wait(300);
  expect((await ada.ask('chat/read', { clubId })).d.messages.split(userName).length).toBeGreaterThan(2);
  await ada.ask('team/lt', { teamId: clubId });

  await ada.privacy('createDataDeletionRequest');
  for (const one of [ada, bo, ada]) {
    await one.startGame();
    await one.support('Feedback', { message: 'What fun!' });
  }
  wait(7 * DAY);
  for (const one of [ada, bo]) expect(await one.startGame()).toBe('1');
  expect(await logIn()).toBeUndefined();
  expect(server.table('ids').all()).toEqual([expect.objectContaining({ adv_id: "Bo's phone" })]);
  expect(['Ada', 'Bo'].map((name) => server.tables.tracked.of(name).length)).toEqual([0, 2]);
  expect(server.papers.read('feedback.txt')).toMatch(/^User ID \d+, .*:\n> What fun!\n\n$/);
  // Between its rows, SQLite may leave what it has moved, until it writes there again. No copy takes that along.
  new Database(`${folder}/servers.db`).exec('VACUUM; PRAGMA wal_checkpoint(TRUNCATE)');
  for (const file of (await readdir(folder)).filter((name) => name.includes('.'))) {
    const text = await readFile(`${folder}/${file}`, 'latin1');
    for (const id of [ada.pi, ada.sid, 'Ada:session', userName, fbid, "Ada's"]) {
      expect([file, text.includes(`${id}`)]).toEqual([file, false]);
    }
  }
  await rm(folder, { recursive: true });
});
