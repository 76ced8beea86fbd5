/** Quests for one day, chosen by how long the player has been here. */

export * from './days.ts';
export * from './offer.ts';
export * from './texts.ts';
