import type { Actions } from '../platform/contractTypes.ts';
import type { Host } from './index.ts';
import { remembered } from './memory.ts';

/* What the system asks players before it lets the game do something. */

/** Android's question whether the game may send notifications. It comes up until the player has refused twice. */
export function notifications(host: Host): void {
  const isGranted = remembered('notificationsGranted', false);
  const refusals = remembered('notificationRefusals', 0);

  host.answer('QVNotifPermAndroid', {
    areNotificationsEnabled: () => `${isGranted.get()}`,
    isNotifPermGrantedAndroid: () => `${isGranted.get()}`,
    tappedOnDontAllowOnce: () => `${refusals.get() === 1}`,
    requestNotifPermissionPopup() {
      if (isGranted.get() || refusals.get() > 1) return 'false';
      host.ask('notifications', {}, (outcome) => {
        if (outcome === 'denied') refusals.set(refusals.get() + 1);
        isGranted.set(outcome === 'allowed');
        host.send({
          route: 'notifPermission',
          action: 'callBackOnRequestPermissionResult',
          permStatus: isGranted.get() ? '1' : '0',
        });
      });
      return 'true';
    },
  });
}

/** An iPhone's. */
export function requestNotifPermission(host: Host): void {
  host.ask('notifications', {}, (outcome) =>
    host.send({ route: 'native', action: 'notifPermissionResponse', status: outcome === 'allowed' }),
  );
}

/** By an iPhone's numbers. */
const answers = { denied: 2, allowed: 3 };

/** An iPhone's question whether the game may follow the player across apps. It comes once, and the answer lasts. */
export function tracking(host: Host): Partial<Actions<'qvutil'>> {
  const status = remembered('trackingStatus', 0);
  const tell = () => host.send({ route: 'native', action: 'attFramework', status: status.get() });
  return {
    getATTStatus: () => `${status.get()}`,
    requestATTPermission() {
      if (status.get()) {
        tell();
        return;
      }
      host.ask('tracking', {}, (outcome) => {
        status.set(answers[outcome]);
        tell();
      });
    },
  };
}
