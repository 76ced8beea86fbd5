import * as preferences from '../platform/preferences.ts';
import type { Host } from './index.ts';

const GRANTED = 'host.notificationsGranted';
const REFUSALS = 'host.notificationRefusals';

/** The system's question whether the game may send notifications. It comes up until the player has refused twice. */
export function notifications(host: Host): void {
  const isGranted = () => preferences.get(GRANTED) === 'true';
  const refusals = () => Number(preferences.get(REFUSALS) ?? 0);

  const actions: Record<string, () => boolean> = {
    areNotificationsEnabled: isGranted,
    isNotifPermGrantedAndroid: isGranted,
    tappedOnDontAllowOnce: () => refusals() === 1,
    requestNotifPermissionPopup() {
      if (isGranted() || refusals() > 1) return false;
      host.ask('notifications', {}, (outcome) => {
        if (outcome === 'denied') preferences.set(REFUSALS, `${refusals() + 1}`);
        preferences.set(GRANTED, `${outcome === 'allowed'}`);
        host.send({
          route: 'notifPermission',
          action: 'callBackOnRequestPermissionResult',
          permStatus: isGranted() ? '1' : '0',
        });
      });
      return true;
    },
  };
  host.answer('QVNotifPermAndroid', ({ a }) => `${actions[`${a}`]?.()}`);
}
