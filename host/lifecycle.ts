import { after } from '../platform/clock.ts';
import { leavePage } from '../platform/navigation/index.ts';
import { tellIds } from './device.ts';
import type { Host } from './index.ts';

/** Tells the game that it runs, as soon as it listens. */
export function lifecycle(host: Host): void {
  host.answer('dartChannelInitialized', () => {
    after(0, () => {
      host.comeBack();
      tellIds(host);
    });
  });
}

/** Tells the game when its page goes out of sight, as the browser may end it then. Closing it leads back a page. */
export function followPage(host: Host): void {
  host.answer('SystemNavigator.pop', leavePage);
  document.addEventListener('visibilitychange', () => {
    if (document.hidden) host.leave();
    else host.comeBack();
  });
}
