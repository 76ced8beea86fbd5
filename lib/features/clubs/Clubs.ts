import { LateFeature } from '../../../platform/LateFeature.ts';

/*
 * The game's door to the clubs, with their chat and gifts, and to the player's friends in social networks: all of that loads
 * with the first message that is about it.
 */

const clubs = new LateFeature(
  () => import('./messages.ts'),
  ({ loadData }) => loadData(),
);
export const handleNativeCall = clubs.does('handleNativeCall');
export const checkAndExpireGiftRequests = clubs.answers('checkAndExpireGiftRequests', undefined);
