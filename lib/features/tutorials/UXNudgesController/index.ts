/**
 * Helps a player who is stuck on a main puzzle: when nothing happens for a while, a missing answer or the hint button
 * pulses; after many wrong swipes comes a tip.
 */

export * from './idle.ts';
export * from './state.ts';
export * from './wrongWords.ts';
