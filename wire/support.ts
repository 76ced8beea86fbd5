/* What game and servers must know alike about messages to the support. */

/** In characters. Phones have no more patience, and nobody reads more. */
export const LONGEST_MESSAGE = 10_000;

/** With these words the game asks, in the player's name, for what only the support desk can do. */
export const wishes = { copy: 'Request Personal Data', deletion: 'Delete My Data' } as const;

export const isWish = (text: string) => Object.values<string>(wishes).includes(text);
