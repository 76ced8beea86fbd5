import type { Actions } from '../platform/contractTypes.ts';
import type { Host } from './index.ts';
import { remembered } from './memory.ts';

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
