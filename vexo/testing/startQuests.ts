import type { Section } from '../../platform/record.ts';
import type { TestDisk } from '../../platform/testing/disk.ts';
import { type Claim, readClaims, writeClaims } from '../../wire/claims.ts';
import type { Action } from '../controllers/QuestController.ts';
import { lookAtQuests } from './lookAtQuests.ts';
import { QuestServers } from './QuestServers.ts';
import { startVexo } from './startVexo.ts';

interface Options {
  /** By id, in the servers' short keys; each in a bucket of its own unless it says "bt". */
  quests?: Record<string, Section>;
  /** By quest type, its way of counting, or all that the game says of it. A type counts under its own name. */
  types?: Record<string, string | Section>;
  now?: string;
  /** What the game says of itself, and what it has counted: a test changes both as it plays. */
  game?: Section;
  counted?: Record<string, number>;
  init?: Section;
  /** Of the player's other device, or of a run before. */
  servers?: QuestServers;
  disk?: TestDisk;
  device?: string;
  /** What was paid in runs before. */
  claims?: string;
}

export function claimOf({ questId, round, roundLength, cashReward }: Section): Claim {
  return { quest: `${questId}`, round: Number(round), length: Number(roundLength), coins: Number(cashReward) };
}

/** The network package in a small game that a test plays. `told` is what the game has heard. */
export async function startQuests({
  quests = {},
  types = {},
  now = '2026-03-02T10:00',
  game: said = {},
  counted = {},
  init = {},
  servers = new QuestServers(quests, types),
  disk,
  device = servers.addDevice(),
  claims = '',
}: Options) {
  const game = { userCreated: 0, coins: 0, isOnline: true, isPayer: false, ...said };
  const told: [name: string, message: Section][] = [];
  /** What the game does when it is called. All that must last is written at once. */
  const answers: Record<string, (message: Section) => void> = {
    async addCash({ cashReward }) {
      game.coins += Number(cashReward);
      await save();
    },
    async resetDailyQuests() {
      for (const type of Object.keys(counted)) if (type.startsWith('daily')) counted[type] = 0;
      (await starting).tell('resetDailyQuestsComplete', { gameProgress: counted });
      await save();
    },
    showQuestAnim() {},
    showMilestone() {},
    updateNotifs() {},
    updateEligibleGames() {},
  };
  const hear = (name: string) => told.flatMap(([other, message]) => (other === name ? [message] : []));
  const listen = (name: string) => (message: Section) => {
    told.push([name, message]);
    answers[name]?.(message);
  };
  const callbacks = Object.fromEntries(Object.keys(answers).map((name) => [name, { callback: listen(name) }]));
  const starting = startVexo({
    disk,
    now,
    env: 'staging',
    content: servers.content,
    answers: servers.answers,
    gameState: game,
    gameProgress: counted,
    save,
    init: { callbacks, questTypeParams: servers.types, ...servers.identify(device), claims, ...init },
  });
  /** What the next start finds, beside the files. */
  const saved = { device, claims, game: { ...game }, counted: { ...counted } };
  async function save(): Promise<boolean> {
    const vexo = await starting;
    if (vexo.disk.isFull) return false;
    saved.game = { ...game };
    saved.counted = { ...counted };
    saved.claims = writeClaims([...readClaims(claims), ...hear('addCash').map(claimOf)]);
    vexo.tell('saveProgress');
    return true;
  }
  const vexo = await starting;
  const { time, Quests, state, rows, calls, asked, shown, settings, route, initialize } = vexo;
  const tell = (action: Action, more: Section = {}) => vexo.tell(action, { gameProgress: counted, ...more });
  // The first looks at the servers come with the first ticks.
  await time.advance(20_000);
  tell('updateAllQuests');

  const look = () => lookAtQuests(tell);
  const play = (more: Record<string, number>) => {
    for (const [type, count] of Object.entries(more)) counted[type] = (counted[type] ?? 0) + count;
    tell('updateAllQuests');
  };
  /** The phone wakes up then, and stays on until it has asked the servers for all that is due. */
  const sleepUntil = async (moment: string) => {
    time.setEpoch(new Date(moment).getTime());
    await time.advance(70_000);
  };
  /** Takes no time, unless the servers let the player wait. */
  const claim = async (...claimList: string[]) => {
    let isOver = false;
    const callback = () => {
      isOver = true;
    };
    tell('claimListOfQuests', { claimList, callback: { callback } });
    for (let turn = 0; turn < 50 && !isOver; turn++) await time.advance(0);
    if (!isOver) await time.advance(5000);
  };
  return {
    ...{ time, disk: vexo.disk, servers, game, counted, answers, rows, calls, asked, shown, settings, Quests, state },
    ...{ route, tell, look, play, save, saved, sleepUntil, claim, hear, initialize },
  };
}
