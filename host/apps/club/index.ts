import { after, every, type Stop } from '../../../platform/clock.ts';
import * as navigation from '../../../platform/navigation/index.ts';
import { askServers } from '../../askServers.ts';
import type { Host } from '../../index.ts';
import { remembered } from '../../memory.ts';
import { identity, savedPlayer } from '../../savedGame.ts';
import { mayDisturb } from '../gamePages.ts';
import type { Application } from '../index.ts';
import { chat, enter, getClubId, unread } from './chat.ts';
import { toServerTime } from './clock.ts';
import { bills, claims, note, settleBills } from './deals.ts';
import { nextGiftRequestAt } from './gifts.ts';
import { listen } from './pushes.ts';
import { matchmaking, profile, teamConfig } from './settings.ts';

const areRulesKnown = remembered('areClubRulesKnown', false);

/** In milliseconds. So often the club hears what the player has scored for it. */
const REPORTS = 300_000;
/** The same for whoever looks for a club: they may have one already, and the answer was lost that said so. */
const SOON = 20_000;

const AVATARS = 'content/teams/27/staging/images/avatars/';

/** What becomes of the player's club. */
function serve(host: Host, exchange: () => unknown): void {
  /** Hints that were waiting in the club before come along. */
  const move = (clubId: string) => {
    enter(clubId);
    catchUp().then(exchange);
  };
  host.answer('team', {
    createTeam({ id }) {
      enter(id);
      note(bills, { clubId: id });
      settleBills(host);
    },
    joinTeam: ({ id }) => move(id),
    leaveTeam: () => move(''),
    openStore: () => void host.openCoinStore(),
    // Only the servers know of all the player's devices.
    giftRequest: () => undefined,
    giftClaim({ expiry }) {
      note(claims, { clubId: getClubId(), expiry: toServerTime(expiry) });
      exchange();
    },
  });
  // In a phone's address book they would be called by their names.
  host.answer('contacts', () => undefined);
}

/** Hears from the servers which club the player is in, and what is still to be settled. */
async function catchUp(): Promise<void> {
  const before = getClubId();
  const reply = await askServers('team', 'mine');
  // Meanwhile the game may have heard of another one.
  if (!reply?.success || getClubId() !== before) return;
  const { hasLeftHints, isUnpaid, teamId: clubId = '' } = reply.data;
  enter(clubId);
  // The answer was lost by which the game would have known that it has founded the club.
  if (isUnpaid === 'true' && !bills.get().some((bill) => bill.clubId === clubId)) note(bills, { clubId });
  if (hasLeftHints === 'true' && !claims.get().some((claim) => !claim.clubId)) note(claims, { clubId: '' });
}

/** What the game has heard last of player, score and club; nothing, as long as it needn't load the clubs. */
let told = '';
const news = () => JSON.stringify([profile(), getClubId()]);

function introduce(host: Host): void {
  told = news();
  host.send({ route: 'config', ...identity() });
  host.send({ route: 'team', action: 'sui', ...profile() });
  host.send({ route: 'matchmaking', action: 'smi', ...matchmaking });
  host.send({ route: 'team', action: 'sti', teamId: getClubId() });
}

/**
 * Lets the club know what the player has done for it. On another device they may have come into a club or left it, and by a
 * login they may be somebody else.
 */
async function report(host: Host): Promise<void> {
  if (!savedPlayer().qvId) {
    // A new player's account is on its way.
    after(1000, () => report(host));
    return;
  }
  const before = getClubId();
  await catchUp();
  settleBills(host);
  // What the game was last told may lie before a club that its player has come into since.
  const isKnown = told === news() && getClubId() === before;
  if (isKnown || (!told && !getClubId())) return;
  introduce(host);
}

const isAtClubs = () => navigation.stack().some(({ view }) => view === 'RecommendedTeams' || view === 'TeamInfo');

const isLookingForClub = () => isAtClubs() && !getClubId() && savedPlayer().qvId !== '';

let noting: Stop | undefined;

/** The rules come with the clubs. Until these are there, the player may tap once more. */
function noteRules(): void {
  noting?.();
  if (areRulesKnown.get()) return;
  noting = after(1000, () => (isAtClubs() ? areRulesKnown.set(true) : noteRules()));
}

/** Opens the player's club, or those that there are to choose from. */
function open(host: Host, onChat: boolean): void {
  introduce(host);
  host.send({ route: 'contacts', action: 's' });
  const rules = { areRulesKnown: areRulesKnown.get(), nextGiftRequestAt: nextGiftRequestAt(), onChat };
  host.send({ route: 'team', action: 'sst', teamConfig: teamConfig(rules) });
  noteRules();
  report(host);
}

/** All that the player has talked about. */
function openChat(host: Host): void {
  introduce(host);
  host.send({ route: 'chat', action: 'open' });
}

export const club: Application = {
  routes: ['team', 'chat'],
  open: (host, route) => (route === 'chat' ? openChat(host) : open(host, unread.peek() > 0)),
  async begin(host) {
    const notify = ({ name, picture, text }: Record<'name' | 'picture' | 'text', string>) => {
      if (mayDisturb()) host.face?.notify({ name, picture: `${AVATARS}${picture}`, text }, () => open(host, true));
    };
    const exchange = chat(host, notify);
    serve(host, exchange);
    listen(host, exchange, notify);
    await report(host);
    exchange();
    every(REPORTS, () => report(host));
    every(SOON, () => void (isLookingForClub() && report(host)));
  },
  door: {
    name: 'Club',
    picture: 'apps/club.png',
    width: 170,
    background: 'linear-gradient(#7fd8ff, #2f8ff0)',
    waiting: unread,
  },
};
