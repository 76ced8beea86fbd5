import * as ExperimentManager from '../core/experiments/ExperimentManager.ts';
import * as QVRuntime from '../core/experiments/QVRuntime.ts';
import * as Util from '../core/Util/index.ts';

/* A variant of the tutorials in which hints come sooner. */

/** The country after which stamps are explained. */
export let stampFactFtueCountryNumber = -1;

export function isInFtueV3Variant(): boolean {
  return ExperimentManager.getChosenVariant('ftue_v3') > 0;
}

export function updateRuntimes(): void {
  const country = QVRuntime.getRawRuntime('sff');
  if (country !== undefined) stampFactFtueCountryNumber = Util.safeInt(country);
}
