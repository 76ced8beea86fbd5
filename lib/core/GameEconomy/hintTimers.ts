import { type Signal, signal } from '@preact/signals';
import * as Util from '../Util/index.ts';
import * as wallet from './wallet.ts';

/*
 * What the player has for a time. Each holds when it ends, in unix seconds, and 0 when it isn't running; in the order of
 * `hintKinds`.
 */

/** Half the price. */
export const specialHintDiscountTime = signal<readonly number[]>([0, 0, 0]);
/** The boosted normal hint, and the wind hint that comes by itself. */
export const boostHintTimer = signal<readonly number[]>([0, 0]);
/** When the game last looked at them, in unix seconds. */
let lastLook = 0;

export function addSpecialHintDiscount(kind: wallet.HintKind, seconds: number, source: string): void {
  if (seconds <= 0) return;
  extend(specialHintDiscountTime, kind, seconds);
  wallet.config?.sendSpecialHintsEconomyTracking(kind, 0, source, { isDiscount: true });
}

export function addBoosterHintTime(kind: wallet.HintKind, seconds: number, source: string): void {
  if (seconds <= 0) return;
  extend(boostHintTimer, kind, seconds);
  wallet.config?.sendSpecialHintsEconomyTracking(kind, 0, source, { isBoosted: true });
}

/** Adds to the time that is left. */
function extend(ends: Signal<readonly number[]>, kind: wallet.HintKind, seconds: number): void {
  const now = Util.getCurrentTimestamp();
  ends.value = ends.peek().map((end, i) => (wallet.hintKinds[i] === kind ? Math.max(end, now) + seconds : end));
  wallet.config?.saveDataCall();
}

/** In seconds; -1 when there is none. */
export function getDiscountTimeLeft(kind: wallet.HintKind): number {
  return timeLeft(specialHintDiscountTime.value[wallet.hintKinds.indexOf(kind)]);
}

export function getRemainingBoosterTimeLeft(kind: wallet.HintKind): number {
  return timeLeft(boostHintTimer.value[wallet.hintKinds.indexOf(kind)]);
}

function timeLeft(end = 0): number {
  const left = end - Util.getCurrentTimestamp();
  return left > 0 ? left : -1;
}

/** Nobody has more time left because the phone's clock was set back since the last look. */
export function followClock(since = lastLook): void {
  lastLook = Util.getCurrentTimestamp();
  const back = since - lastLook;
  if (back <= 0) return;
  const follow = (end: number) => end && end - back;
  for (const ends of [specialHintDiscountTime, boostHintTimer]) ends.value = ends.peek().map(follow);
}

// Each second, so that views learn of their end.

export function checkAndResetSpecialHintTimer(): void {
  followClock();
  clearEnded(specialHintDiscountTime);
}

export function checkAndResetBoostHintTimer(): void {
  clearEnded(boostHintTimer);
}

function clearEnded(ends: Signal<readonly number[]>): void {
  const hasEnded = (end: number) => end > 0 && timeLeft(end) < 0;
  if (ends.peek().some(hasEnded)) ends.value = ends.peek().map((end) => (hasEnded(end) ? 0 : end));
}
