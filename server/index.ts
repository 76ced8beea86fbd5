/*
 * Plays the game's servers on this machine: small, but with the real envelope, keys and bookkeeping.
 *
 * A service is a file in `services/` whose exported functions are its actions, and a line in `services/index.ts`.
 * An action gets the data of a request that was decrypted and whose signature holds, and answers with a map of texts;
 * structured data goes into it as JSON text. What is to last is kept in a table: `server.table<Player>('players')`. It
 * is on the disk before the reply leaves. `throw new Refusal()` answers that the action failed, and undoes what it has
 * changed. Actions answer at once, so that each sees only what others have completed.
 *
 * Every function that a service exports can be called from outside: what services share lies beside the folder.
 *
 * The content server's files lie in `content/`, under the paths that the game asks for. Most are made when they are
 * asked for: pictures are painted, the app's own files come from `assets/`, the mini-games' puzzles from `packs/`, and
 * what the game is tuned with from the lists in `configs/`.
 *
 * All of it also runs without a port, through `server.fetch`. There a reply can be lost, delayed or failed on purpose:
 * after `server.lose('user/login2')` the next one never arrives, although the server has done its work.
 */
import { randomUUID } from 'node:crypto';
import { join } from 'node:path';
import { encrypt } from '../wire/encryption.ts';
import { type Call, mayBePlain, writeReply } from '../wire/envelope.ts';
import { readForm } from '../wire/forms.ts';
import { type Keys, keyOf, type Settings } from '../wire/Settings.ts';
import { type Data, isSigned } from '../wire/signing.ts';
import { Configs } from './configs/index.ts';
import { compress, fileResponse } from './files.ts';
import { formOf } from './forms.ts';
import { carryOutRequests, copyAt } from './help/dataRequests.ts';
import { newerFileAt } from './newerFiles.ts';
import { Papers } from './Papers.ts';
import { packAt, picturePackAt } from './packs.ts';
import { pageWith } from './page.ts';
import * as services from './services/index.ts';
import { settingsFor } from './settings.ts';
import { logIn } from './social.ts';
import { type Table, Tables } from './Tables.ts';
import { isSound } from './values.ts';

type Answer = Record<string, string>;
type Action = (data: Data, server: GameServer, more: More) => Answer;

/** What few actions need besides. */
export interface More {
  /** Addresses as the player's game knows them. */
  settings: Settings;
  /** A picture that came with the request. */
  picture?: Uint8Array;
}

/** An action did not succeed: the reply says so, with what the game should know about it. */
export class Refusal extends Error {
  constructor(readonly data?: Answer) {
    super('refused');
  }
}

/** Makes a file of the content server. */
export type MakeContent = (path: string) => Promise<Uint8Array<ArrayBuffer> | undefined>;

interface Options {
  keys: Keys;
  /** The folder of the built game. Without it a developer plays, and the sources are served elsewhere. */
  app?: string;
  /** Where players reach these servers, if not where a request says: a proxy speaks https for them. */
  address?: string;
  /** Where the players' records are kept; without it, in memory. */
  data?: string;
  /** How long rows stay that games have tracked. */
  trackedDays?: number;
  /** For files of the content server that are kept nowhere. */
  makeContent?: MakeContent;
  /** Hears every call that was understood. */
  onCall?: (call: Call) => void;
}

/** Games know some answers by other names. */
const answeredAs = new Map([
  ['login2', 'save'],
  ['refreshOpt', 'refresh'],
]);
const CONTENT = join(import.meta.dirname, 'content');

type PostedCall = ReturnType<typeof readForm> & Pick<More, 'picture'>;
type Trouble = (reply: Response) => Response | Promise<Response>;

export class GameServer {
  readonly configs = new Configs();
  readonly tables: Tables;
  readonly papers: Papers;
  /** Another one after each start. */
  readonly run = randomUUID();
  private readonly troubles = new Map<string, Trouble[]>();

  constructor(private readonly options: Options) {
    this.tables = new Tables(options.data, options.trackedDays);
    this.papers = new Papers(options.data);
  }

  /** Milliseconds since 1970. */
  now = (): number => Date.now();

  /** The same in unix seconds, as the game counts. */
  second(): number {
    return Math.floor(this.now() / 1000);
  }

  table<Row>(name: string): Table<Row> {
    return this.tables.table<Row>(name);
  }

  async fetch(request: Request): Promise<Response> {
    const { headers } = request;
    const { origin, pathname, search } = new URL(request.url);
    const { address = origin, app, keys } = this.options;
    const settings = settingsFor(address, keys, !app);
    if (pathname === '/social/login' && request.method === 'POST') return logIn(this, request);
    // Advertisers answer nothing that the game reads.
    if (pathname.startsWith('/attribution/')) return openToApps(new Response());
    if (request.method === 'POST') {
      const call = await readCall(request, settings.keys);
      return openToApps(call ? await this.answer(call, settings) : new Response('Not understood', { status: 400 }));
    }
    if (pathname === '/settings.json') return Response.json(settings);
    const [, contentPath] = pathname.match(/^\/content(\/.*)/) ?? [];
    if (contentPath) {
      const content = await this.findContent(contentPath, headers, settings.contentUrl);
      return openToApps(compress(content, headers));
    }
    const isPage = pathname === '/';
    const found =
      app && (isPage ? await pageWith(settings, app, headers) : fileResponse(app, pathname, headers, search));
    return found || notFound();
  }

  /** The next reply to this call ("service/action") never arrives. */
  lose(call: string): void {
    this.disturb(call, () => new Promise(() => {}));
  }

  /** The next call fails with this status, after the server has done its work. */
  fail(call: string, status = 500): void {
    this.disturb(call, () => new Response('Out of order', { status }));
  }

  /** The next reply waits for the promise. */
  delay(call: string, until: Promise<unknown>): void {
    this.disturb(call, (reply) => until.then(() => reply));
  }

  private async findContent(path: string, asked: Headers, contentUrl: string): Promise<Response> {
    // Pages are known without their ending.
    const found = fileResponse(CONTENT, path, asked) ?? fileResponse(CONTENT, `${path}.html`, asked);
    if (found) return found;
    const copy = copyAt(this, path);
    if (copy) return jsonResponse(copy);
    const config = this.configs.find(path, this.second());
    if (config) return jsonResponse(JSON.stringify(config).replaceAll('%content%', contentUrl));
    const { keys, makeContent } = this.options;
    const made =
      newerFileAt(path) ??
      packAt(path, keys.packs) ??
      (makeContent && (await picturePackAt(path, makeContent))) ??
      (await makeContent?.(decodeURIComponent(path)));
    if (made === undefined) return notFound();
    // Animations are texts, and much smaller compressed.
    return new Response(made, path.endsWith('.flr') ? { headers: { 'content-type': 'application/json' } } : undefined);
  }

  private disturb(call: string, trouble: Trouble): void {
    const waiting = this.troubles.get(call) ?? [];
    this.troubles.set(call, [...waiting, trouble]);
  }

  private async answer({ sealedAt, picture, ...call }: PostedCall, settings: Settings): Promise<Response> {
    const { service, action, data } = call;
    if (!isSigned(data, settings.keys) && (sealedAt !== undefined || !mayBePlain(call, settings))) {
      return new Response('Not signed', { status: 403 });
    }
    this.options.onCall?.(call);
    carryOutRequests(this);
    const reply = writeReply({
      service,
      action: answeredAs.get(action) ?? action,
      second: this.second(),
      ...this.act(call, { settings, picture }),
    });
    const key = sealedAt === undefined ? undefined : keyOf(settings.keys.encryption, sealedAt);
    const response = new Response(key ? encrypt(reply, key) : reply, {
      headers: { 'content-type': 'text/plain; charset=utf-8' },
    });
    const trouble = this.troubles.get(`${service}/${action}`)?.shift();
    return trouble ? trouble(response) : response;
  }

  private act({ service, action, data }: Call, more: More): { success: boolean; data?: Answer } {
    const actions = (services as Record<string, Record<string, Action>>)[service];
    const act = actions?.[action];
    if (!act) return { success: false };
    try {
      return { success: true, data: this.tables.transact(() => act(data, this, more)) };
    } catch (error) {
      if (error instanceof Refusal) return { success: false, data: error.data };
      throw error;
    }
  }
}

const jsonResponse = (json: string) => new Response(json, { headers: { 'content-type': 'application/json' } });
const notFound = () => new Response('Not found', { status: 404 });

/** An app's page doesn't come from here. It shows no cookie but proves in each call who plays, so any page may ask. */
function openToApps(response: Response): Response {
  response.headers.set('access-control-allow-origin', '*');
  return response;
}

/**
 * In characters, without a photo. The longest honest call tells of 500 things that have happened in a game: as a rule in
 * 64,000, and at the worst in 400,000.
 */
const LONGEST = 600_000;

async function readCall(request: Request, keys: Keys): Promise<PostedCall | undefined> {
  try {
    const { texts, picture } = await formOf(request);
    if ([...texts.values()].join('').length > LONGEST) return undefined;
    const call = readForm(texts, keys);
    return isSound(call.data) ? { ...call, picture } : undefined;
  } catch {
    return undefined;
  }
}
