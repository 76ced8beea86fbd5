import { after } from '../platform/clock.ts';
import type { Host } from './index.ts';

/** The maker's other games on this device. Beside a browser there are none, and the game hears so when it asks. */
export function otherGames(host: Host): void {
  host.answer('getInstalledApps', () => []);
  host.answer('areAnyOfTheAppsAvailable', () => false);
  host.answer('gettingSharedData', () => {
    const params = JSON.stringify({ allGamesData: '', crossGameProgress: '' });
    after(0, () => host.send({ route: 'vexo', controller: 'quests', action: 'processSharedData', params }));
  });
  // There is nobody to read it, and nothing to open.
  for (const method of ['shareDataBetweenGames', 'launchAnotherApp'] as const) host.answer(method, () => undefined);
}
