import { ask } from '../platform/ask.ts';
import { remembered } from './memory.ts';
import { savedPlayer } from './savedGame.ts';

/*
 * The social network, as a browser plays it. Its servers let in whoever knows a member's code: the first device makes one,
 * and shows it to the player for the others.
 */

interface Member {
  id: string;
  name: string;
  accessToken: string;
}

/** Easily told from each other, also by hand. */
const LETTERS = '23456789ABCDEFGHJKLMNPQRSTUVWXYZ';
const names = ['Robin Fields', 'Kim Winter', 'Alex Brook', 'Sam Rivers', 'Jo Lake', 'Charlie Stone', 'Toni Meadows'];

/** Who this device logs in as. */
const own = remembered('member', { name: '', code: '' });

/** Nobody guesses it. */
function makeCode(): string {
  const letters = Array.from(crypto.getRandomValues(new Uint8Array(20)), (byte) => LETTERS[byte % LETTERS.length]);
  return spell(letters.join(''));
}

/** "ABCDE-23456-…", however somebody has typed it. */
function spell(code: string): string {
  const letters = code.toUpperCase().replace(/[^A-Z\d]/g, '');
  return letters.replace(/.{5}(?=.)/g, '$&-');
}

/** The member that this device knows, or a new one. */
export async function getOwn(): Promise<{ name: string; code: string }> {
  if (!own.get().code) await own.set({ name: names[Math.floor(Math.random() * names.length)], code: makeCode() });
  return own.get();
}

/** Logs in as the member with this code. With a name, it may be a new one. */
export async function logIn(
  code: string,
  name = '',
  onFailure?: (status: number) => void,
): Promise<Member | undefined> {
  const { gameUserInfoHash: gi } = savedPlayer();
  const spelt = spell(code);
  const body = new URLSearchParams({ code: spelt.replaceAll('-', ''), name, gi });
  const answer = await ask('social/login', { method: 'POST', body }, onFailure);
  if (!answer) return undefined;
  const member: Member = JSON.parse(await answer.text());
  await own.set({ name: member.name, code: spelt });
  return member;
}
