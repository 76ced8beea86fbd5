import { vi } from 'vitest';
import type { Section } from '../../../../platform/record.ts';
import type { Call } from '../../../../wire/envelope.ts';
import { startGame } from '../../../testing/startGame.ts';
import { teamConfig } from './clubs.ts';

type Answer = Section | false | undefined;
type Answers = Record<string, Answer | ((data: Record<string, string>) => Answer | Promise<Answer>)>;

/** A game whose servers answer by the action as `answers` says: undefined is a lost reply, false a refusal. */
export async function startClubs({
  answers = {},
  ...options
}: { answers?: Answers } & Parameters<typeof startGame>[0]) {
  const silent = () => undefined;
  const game = await startGame({ host: { team: silent, chat: silent, contacts: silent }, ...options });
  game.Config.isFlutterGame.value = true;
  // The account says so before anything else is loaded.
  game.Config.setUserInfo({ refId: 'me' });
  const view = async () => ({ RecommendedTeams: () => null, TeamInfo: () => null });
  game.navigation.setViews({ RecommendedTeams: view, TeamInfo: view });
  await game.Channels.init();
  const asked: Call[] = [];
  game.Controller.prototype.ask = async (service, action, data) => {
    asked.push({ service, action, data });
    const answer = answers[action];
    const found = typeof answer === 'function' ? await answer(data as Record<string, string>) : answer;
    if (found === undefined) return undefined;
    const texts = Object.entries(found || {}).map(([key, value]) => [
      key,
      typeof value === 'string' ? value : JSON.stringify(value),
    ]);
    return { success: found !== false, controller: service, action, data: Object.fromEntries(texts), timestamp: 0 };
  };

  const send = (route: string, action: string, more: Section = {}) => game.host.send({ route, action, ...more });
  const identify = (more: Section = {}) =>
    send('team', 'sui', { refId: 'me', userName: 'Ada', picId: 'owl.png', network: 0, score: 1000, ...more });
  identify();
  await vi.dynamicImportSettled();
  await game.time.advance(0);

  return {
    ...game,
    answers,
    /** What the servers were asked. */
    asked,
    send,
    identify,
    open: (more: Section = {}) => send('team', 'sst', { teamConfig: JSON.stringify({ ...teamConfig, ...more }) }),
    /** The player comes into the club's chat. */
    enterChat(clubId: string) {
      send('chat', 'mucRoomJoined');
      send('chat', 'mucPresence', { from: `t_${clubId}@rooms/me`, body: 'true' });
    },
    /** Somebody writes to the club. */
    write: (clubId: string, from: string, body: string) =>
      send('chat', 'mucMessageReceived', { from: `t_${clubId}@rooms/${from}`, body }),
    /** What the game has told the app, by the route and the action's name. */
    told: (route: string, action: string) =>
      game.host.calls
        .filter(({ method, args }) => method === route && (args as Section).a === action)
        .map(({ args }) => args as Section),
  };
}
