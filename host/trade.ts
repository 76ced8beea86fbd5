import { adverts } from './adverts.ts';
import { coinStore } from './coinStore.ts';
import { store } from './store.ts';

export { openCoinStore } from './coinStore.ts';

/** What sells to players, and what pays for them. */
export const features = [store, coinStore, adverts];
