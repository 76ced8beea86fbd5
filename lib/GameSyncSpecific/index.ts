/** What the game tells the servers of itself, and what it makes of their answers. */
export * from './answers.ts';
export * from './puzzleProgress.ts';
