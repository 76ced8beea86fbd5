import { LateFeature } from '../../../platform/LateFeature.ts';

/* The game's door to the word games against the clock: they load with the app's first message to one of them. */

const games = new LateFeature(() => import('./timed/messages.ts'));
export const handleNativeCall = games.does('handleNativeCall');
