import type { Heard } from '../../../../platform/contractTypes.ts';
import * as Log from '../../../core/Log.ts';
import { relay } from './relay.ts';
import { type GameName, rules } from './rules.ts';
import { TimedGame } from './TimedGame.ts';

const games = new Map<GameName, TimedGame>();

export function gameOf(name: GameName): TimedGame {
  const game = games.get(name) ?? new TimedGame(name);
  games.set(name, game);
  return game;
}

/** Hears what the app has to say to one of the games. */
export function handleNativeCall(message: Heard<GameName>): void {
  const route = Object.keys(rules).find((name) => name === message.route) as GameName | undefined;
  if (!route) return;
  Log.d(`${route}: handling message from native ${message.action}`);
  gameOf(route).handleNativeCall(message);
  // The other two events have a leaderboard that the app asks for itself.
  if (route === 'LetterRush') relay(message);
}
