import * as Log from '../../../core/Log.ts';
import * as Util from '../../../core/Util/index.ts';

/** In the order in which the store's runtime value tells them, after its own first field. 1 is on. */
export const settings = {
  ldSwitch: 1,
  rdSwitch: 1,
  /** Whether a deal comes up when the coins don't suffice for a hint. */
  popupOnOOC: 0,
  /** Players with fewer coins are short of them. */
  coinThreshold: 200,
  /** The first one with deals. */
  eligibilityPuzzle: 14,
  /** How many have to be solved before the popup comes by itself, and then how often it does, seconds apart. */
  ldPuzzlesToClear: 1,
  ldPopupsPerDay: 1,
  ldTimeBetweenPopups: 600,
  /** For how many hours nothing was bought, and no deal began. */
  rdCooldown: 72,
  rdPuzzlesToClear: 2,
  rdPopupsPerDay: 1,
  rdTimeBetweenPopups: 600,
};

/** What is missing changes nothing. */
export function updateRuntimes([, ...fields]: string[]): void {
  const names = Object.keys(settings) as (keyof typeof settings)[];
  names.slice(0, fields.length).forEach((name, i) => {
    settings[name] = Util.safeInt(fields[i]);
  });
  Log.d(`Deals runtime updated: coin threhold: ${settings.coinThreshold}`);
}
