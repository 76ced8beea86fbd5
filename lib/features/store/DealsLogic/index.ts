/**
 * Offers that end soon. A lightning deal is for players who are short of coins; a reactivation deal is for players who
 * have coins, but have neither bought anything nor seen a deal for days. One runs at a time.
 */
export * from './deals.ts';
export * from './popups.ts';
export * from './settings.ts';
