import { createHash, randomUUID } from 'node:crypto';
import { formOf } from './forms.ts';
import { deletionOf } from './help/dataRequests.ts';
import type { GameServer } from './index.ts';
import { plainTextOf } from './values.ts';

/*
 * Plays a social network: who are its members, and whose access token is this? A member is whoever knows a code that their
 * first device has made.
 */

interface Member {
  id: string;
  name: string;
  /** Of the code. */
  hash: string;
}

/** Each start of a game takes a token, and uses it at once if at all. */
const KEPT = 100;
/** Nobody guesses a code of so many letters. */
const LENGTH = 20;

const membersOf = (server: GameServer) => server.table<Member>('networkMembers');

/**
 * Lets a device in as the member who has this code, or as a new one if it names them. Games ask for it at each start, also
 * those whose player has had their data deleted: by that nobody becomes a member again.
 */
export async function logIn(server: GameServer, request: Request): Promise<Response> {
  const { texts } = await formOf(request);
  const [code = '', name, gi] = ['code', 'name', 'gi'].map((key) => texts.get(key) ?? '');
  const found = server.tables.transact(() => {
    const member = memberBy(server, code, deletionOf(server, gi) ? '' : plainTextOf(name, 40));
    return member && { id: member.id, name: member.name, accessToken: issueToken(server, member.id) };
  });
  return found ? Response.json(found) : new Response('Nobody has this code', { status: 404 });
}

function memberBy(server: GameServer, code: string, name: string): Member | undefined {
  const hash = createHash('sha256').update(code).digest('hex');
  // A member keeps their id where these servers' records are new.
  const id = `${10 ** 15 + Number.parseInt(hash.slice(0, 12), 16)}`;
  const known = membersOf(server).get(id);
  if (known || !name || code.length < LENGTH) return known?.hash === hash ? known : undefined;
  const member = { id, name, hash };
  membersOf(server).set(id, member);
  return member;
}

const tokensOf = (server: GameServer, id: unknown): string[] => server.table<string[]>('tokens').get(`${id}`) ?? [];

export function issueToken(server: GameServer, id: string): string {
  const token = randomUUID();
  server.table<string[]>('tokens').set(id, [...tokensOf(server, id), token].slice(-KEPT));
  return token;
}

export function isTokenOf(server: GameServer, id: unknown, token: unknown): boolean {
  return tokensOf(server, id).includes(`${token}`);
}

/** The member is one no more. */
export function removeMember(server: GameServer, id: string): void {
  membersOf(server).delete(id);
  server.table('tokens').delete(id);
}

/** Players of the game, whom members know from elsewhere. */
export const friendsOf = (server: GameServer, id: string) => (membersOf(server).get(id) ? friends : []);
const friends = ['Ines Rowan', 'Theo Marsh', 'Pia Lindgren', 'Sam Okafor', 'Noor Haddad'].map((name, i) => ({
  id: `${1000200030004001 + i}`,
  name,
}));
