import { after } from '../platform/clock.ts';
import { leavePage } from '../platform/navigation/index.ts';
import { tellIds } from './device.ts';
import type { Host } from './index.ts';

/** The game hears that it runs as soon as it can hear. */
export function lifecycle(host: Host): void {
  host.answer('dartChannelInitialized', () => {
    after(0, () => {
      host.comeBack();
      tellIds(host);
    });
  });
}

/** Tells the game when its page goes out of sight: from then on the browser may end it. It closes to the page before. */
export function followPage(host: Host): void {
  host.answer('SystemNavigator.pop', leavePage);
  document.addEventListener('visibilitychange', () => {
    if (document.hidden) host.leave();
    else host.comeBack();
  });
}
