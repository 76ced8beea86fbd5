/** How another round against the clock can be paid for, by the numbers that the app tells the game. */
export const payments = { none: 0, ticket: 1, coins: 2, video: 3 } as const;
