import * as Log from '../../../core/Log.ts';
import * as Util from '../../../core/Util/index.ts';

/** In the order of the store's runtime value, whose first field isn't about deals. Switches are on with 1. */
export const settings = {
  ldSwitch: 1,
  rdSwitch: 1,
  /** Switch: whether the popup opens when the coins don't suffice for a hint. */
  popupOnOOC: 0,
  /** With fewer coins, a lightning deal may start; otherwise a reactivation deal. */
  coinThreshold: 200,
  /** The first level with deals. */
  eligibilityPuzzle: 14,
  /** Puzzles to solve before the popup opens by itself, its daily limit, and the seconds between two popups. */
  ldPuzzlesToClear: 1,
  ldPopupsPerDay: 1,
  ldTimeBetweenPopups: 600,
  /** Hours without a purchase or a new deal before a reactivation deal may start. */
  rdCooldown: 72,
  rdPuzzlesToClear: 2,
  rdPopupsPerDay: 1,
  rdTimeBetweenPopups: 600,
};

/** Fields that are missing change nothing. */
export function updateRuntimes([, ...fields]: string[]): void {
  const names = Object.keys(settings) as (keyof typeof settings)[];
  names.slice(0, fields.length).forEach((name, i) => {
    settings[name] = Util.safeInt(fields[i]);
  });
  Log.d(`Deals runtime updated: coin threhold: ${settings.coinThreshold}`);
}
