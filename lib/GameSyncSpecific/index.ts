/** What the game tells the servers of itself, and what it makes of their answers. */

export * from '../game/puzzleProgress.ts';
export * from './answers.ts';
