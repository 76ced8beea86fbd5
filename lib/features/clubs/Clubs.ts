import { loadLate } from '../../../platform/LateFeature.ts';
import type { Section } from '../../../platform/record.ts';

/* The game's door to the clubs, with their chat and gifts: all of that loads with the first message that is about them. */

type Logic = typeof import('./messages.ts');

let logic: Logic | undefined;
let loading: Promise<Logic> | undefined;

export function handleNativeCall(message: Section): void {
  if (logic) logic.handleNativeCall(message);
  else whenLoaded().then(({ handleNativeCall }) => handleNativeCall(message));
}

function whenLoaded(): Promise<Logic> {
  loading ??= loadLate(() => import('./messages.ts')).then((loaded) => {
    loaded.loadData();
    logic = loaded;
    return loaded;
  });
  return loading;
}

export const checkAndExpireGiftRequests = (now: number) => logic?.checkAndExpireGiftRequests(now);
