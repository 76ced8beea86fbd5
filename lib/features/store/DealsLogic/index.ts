/**
 * Offers with a time limit, one at a time. A lightning deal is for players who are short of coins. A reactivation deal
 * is for players with coins who have neither bought anything nor seen a deal for days.
 */
export * from './deals.ts';
export * from './popups.ts';
export * from './settings.ts';
