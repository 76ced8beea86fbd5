import { GameStateInfo } from '../records/GameStateInfo.ts';
import { state } from '../state.ts';

/** Throws when the message tells nothing of the game. */
export function initialize(gameState: unknown): void {
  state.game = GameStateInfo.read(gameState);
}

export function getCoins(): number {
  return state.game?.coins ?? 0;
}

export function getTrackingPhylum(): string {
  return state.game?.trackingPhylum ?? '';
}

export function getTrackingClass(): string {
  return state.game?.trackingClass ?? '';
}
