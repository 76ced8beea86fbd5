import * as Log from '../../Log.ts';
import { Controller } from '../../requests/Controller.ts';
import * as Settings from '../../Settings.ts';
import * as Util from '../../Util/index.ts';
import { respHandler } from './account.ts';
import { userData } from './record.ts';

/** Here the store's own terms are enough. */
const freeCountries = ['au', 'ca', 'nz', 'in', 'ng'];
/** As long as the servers haven't told which law holds, the player is asked. */
const laws = ['unknown', 'gdpr', 'ccpa'];

let userCountryFromSim = '';

export async function findCountry(): Promise<void> {
  userCountryFromSim = (await Util.getCountry()).toLowerCase();
}

/** Whether there is nothing that the player has to accept. */
export function getPrivacyPolicyStatus(): boolean {
  return freeCountries.includes(userCountryFromSim) || !laws.includes(userData.applicablePrivacyLaw);
}

/** Asks which law holds where the player is. */
export function checkPrivacyFirstSession(): void {
  if (getPrivacyPolicyStatus()) return;
  Log.d('user: asking for the privacy law');
  const { url, service } = Settings.get().ipLocation;
  new Controller(url, respHandler).sendInsecureRequest(service, 'privacy', {});
}
