/**
 * Offers that end soon. A lightning deal is for who is short of coins; a reactivation deal is for who has coins, but has
 * neither bought anything nor seen a deal for days. One runs at a time.
 */
export * from './deals.ts';
export * from './popups.ts';
export * from './settings.ts';
