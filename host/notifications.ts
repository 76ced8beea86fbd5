import type { Host } from './index.ts';
import { remembered } from './memory.ts';

/** The system's question whether the game may send notifications. It comes up until the player has refused twice. */
export function notifications(host: Host): void {
  const isGranted = remembered('notificationsGranted', false);
  const refusals = remembered('notificationRefusals', 0);

  const actions: Record<string, () => boolean> = {
    areNotificationsEnabled: isGranted.get,
    isNotifPermGrantedAndroid: isGranted.get,
    tappedOnDontAllowOnce: () => refusals.get() === 1,
    requestNotifPermissionPopup() {
      if (isGranted.get() || refusals.get() > 1) return false;
      host.ask('notifications', {}, (outcome) => {
        if (outcome === 'denied') refusals.set(refusals.get() + 1);
        isGranted.set(outcome === 'allowed');
        host.send({
          route: 'notifPermission',
          action: 'callBackOnRequestPermissionResult',
          permStatus: isGranted.get() ? '1' : '0',
        });
      });
      return true;
    },
  };
  host.answer('QVNotifPermAndroid', ({ a }) => `${actions[`${a}`]?.()}`);
}
