import { every } from '../../../platform/clock.ts';
import { uuid } from '../../../platform/uuid.ts';
import { askServers } from '../../askServers.ts';
import type { Host } from '../../index.ts';
import { changeInventory } from '../../inventory.ts';
import { remembered } from '../../memory.ts';
import { identity, savedGame } from '../../savedGame.ts';
import { mayDisturb } from '../calm.ts';
import type { Application } from '../index.ts';
import { chat, enter, getClubId, unread } from './chat.ts';
import { matchmaking, profile, teamConfig } from './settings.ts';

const nextGiftRequestAt = remembered('nextGiftRequestAt', 0);
const areRulesKnown = remembered('areClubRulesKnown', false);
/** Requests whose hints the player has taken, until the servers have said how many these were. */
const claims = remembered<string[]>('giftClaims', []);

/** In milliseconds. So often the club hears what the player has scored for it. */
const REPORTS = 300_000;

const AVATARS = 'content/teams/27/staging/images/avatars/';

/** What becomes of the player's club. */
function serve(host: Host): void {
  const actions: Record<string, (args: Record<string, unknown>) => void> = {
    createTeam({ creationPrice, id }) {
      enter(`${id}`);
      changeInventory(host, { id: `club ${id}`, coins: -Number(creationPrice) });
    },
    joinTeam: ({ id }) => enter(`${id}`),
    leaveTeam: () => enter(''),
    openStore: () => void host.openCoinStore(),
    giftRequest: ({ nextRequestAt }) => void nextGiftRequestAt.set(Number(nextRequestAt)),
    giftClaim() {
      claims.set([...claims.get(), uuid()]);
      settleClaims(host);
    },
  };
  host.answer('team', (args) => actions[`${args.a}`]?.(args));
  // In a phone's address book they would be called by their names.
  host.answer('contacts', () => undefined);
}

/** Gives the hints that others have given: the servers know how many, and count each request once. */
async function settleClaims(host: Host): Promise<void> {
  for (const step of claims.get()) {
    const reply = await askServers('chat', 'claim', { clubId: getClubId(), step });
    if (!reply) return;
    claims.set(claims.get().filter((other) => other !== step));
    const normalHints = Number(reply.data.count ?? 0);
    if (normalHints > 0) changeInventory(host, { id: `gift ${step}`, normalHints });
  }
}

/** Tells the game who plays, and which club is theirs. */
function introduce(host: Host): void {
  host.send({ route: 'config', ...identity() });
  host.send({ route: 'team', action: 'sui', ...profile() });
  host.send({ route: 'matchmaking', action: 'smi', ...matchmaking });
  host.send({ route: 'team', action: 'sti', teamId: getClubId() });
}

/** What the player had scored when the club last heard of it. */
let score = -1;

/**
 * Lets the club know what the player has done for it. On another device they may have come into a club or left it, and by a
 * login they may be somebody else.
 */
async function report(host: Host): Promise<void> {
  const before = getClubId();
  const reply = await askServers('team', 'mine');
  // Meanwhile the game may have heard of another one.
  if (reply?.success && getClubId() === before) enter(reply.data.teamId ?? '');
  const { ws } = savedGame();
  const isOther = getClubId() !== before;
  if (!isOther && (!getClubId() || ws === score)) return;
  score = ws;
  introduce(host);
  settleClaims(host);
}

function open(host: Host, onChat: boolean): void {
  introduce(host);
  host.send({ route: 'contacts', action: 's' });
  const rules = { areRulesKnown: areRulesKnown.get(), nextGiftRequestAt: nextGiftRequestAt.get(), onChat };
  host.send({ route: 'team', action: 'sst', teamConfig: teamConfig(rules) });
  areRulesKnown.set(true);
  report(host);
}

export const club: Application = {
  routes: ['team', 'chat'],
  open: (host, route) => open(host, route === 'chat' || unread.peek() > 0),
  async begin(host) {
    serve(host);
    const exchange = chat(host, ({ name, picture, text }) => {
      if (mayDisturb()) host.face?.notify({ name, picture: `${AVATARS}${picture}`, text }, () => open(host, true));
    });
    await report(host);
    exchange();
    every(REPORTS, () => report(host));
  },
  door: {
    name: 'Club',
    picture: 'apps/club.png',
    width: 170,
    background: 'linear-gradient(#7fd8ff, #2f8ff0)',
    waiting: unread,
  },
};
